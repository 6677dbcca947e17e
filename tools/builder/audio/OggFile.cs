using OggVorbisEncoder;

namespace Builder.Audio;

/// <summary>Writes a recording as Ogg Vorbis, exact to the sample. What a player has to know besides stands in the file's comments.</summary>
static class OggFile
{
    const float Quality = 0.4f;

    /// <summary>
    /// The encoder swallows the first samples and cannot end in the middle of a block. So it gets some more on both sides
    /// (of a loop its other end, so that the waves go on across the seam), and the last packet's position sets the length.
    /// </summary>
    const int Before = 1024, After = 8192;

    public static void Write(string path, Recording recording)
    {
        using var file = new BufferedStream(File.Create(path), 1 << 16);
        var info = VorbisInfo.InitVariableBitRate(2, Bus.Rate, Quality);
        var ogg = new OggStream(1);
        ogg.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        ogg.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(About(recording)));
        ogg.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(file, ogg, flush: true);

        float[][] samples = Extended(recording);
        int length = recording.Mix.Length;
        var state = ProcessingState.Create(info);
        bool ended = false;
        for (int at = 0; !ended; at += 1024)
        {
            state.WriteData(samples, Math.Min(1024, samples[0].Length - at), at);
            while (!ended && state.PacketOut(out OggPacket packet))
            {
                ended = packet.GranulePosition >= length;
                ogg.PacketIn(ended ? new OggPacket(packet.PacketData, true, length, packet.PacketNumber) : packet);
                WritePages(file, ogg, flush: false);
            }
        }
        WritePages(file, ogg, flush: true);
    }

    static Comments About(Recording recording)
    {
        var comments = new Comments();
        if (recording.LoopStart is { } start)
        {
            comments.AddTag("LOOPSTART", $"{start}");
            comments.AddTag("LOOPLENGTH", $"{recording.Mix.Length - start}");
        }
        if (recording.Takes > 1)
            comments.AddTag("TAKES", $"{recording.Takes}");
        return comments;
    }

    static float[][] Extended(Recording recording)
    {
        Bus mix = recording.Mix;
        float[][] samples = [.. mix.Channels.Select(channel => new float[Before + mix.Length + After])];
        int? loopStart = recording.LoopStart;
        int turn = mix.Length - (loopStart ?? 0);
        for (int i = 0; i < samples[0].Length; i++)
        {
            int at = i - Before;
            if (loopStart != null)
                at = at >= mix.Length ? at - turn : at < 0 && loopStart == 0 ? at + turn : at;
            if (at >= 0 && at < mix.Length)
                (samples[0][i], samples[1][i]) = (mix.Left[at], mix.Right[at]);
        }
        return samples;
    }

    static void WritePages(Stream file, OggStream ogg, bool flush)
    {
        while (ogg.PageOut(out OggPage page, flush))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
