/*
 * Turns a score into a finished recording. Of reads the score, lets Play mix all tracks, brings
 * the mix to its loudness and trims it if it does not loop. Play takes each track's notes from
 * Notes, which adds human timing and stress, renders them on one reused bus, and Place spreads
 * that over the dry mix and the echo. Seeds come from the score, the track's place and the event's
 * place, so a performance can be repeated.
 */
namespace Builder.Audio;

/// <summary>Plays a score as people would: not quite together, leaning on the beat, growing towards the middle of a phrase.</summary>
sealed class Performance(Score score)
{
    /// <summary>How long the last bar may ring on, in samples.</summary>
    const int Tail = 4 * Bus.Rate;

    /// <summary>How far ahead of its beat a player may come in, in samples: such a note still belongs to the bar that it opens.</summary>
    const int Early = Bus.Rate / 30;

    public static Recording Of(Orchestra orchestra, string path)
    {
        Score score = new ScoreReader(orchestra).Read(path);
        Recording played = new Performance(score).Play();
        Master.Finish(played.Mix, score.Loudness, Loudness.OfMusic, path);
        // A loop is not trimmed, since the fade and the new length would break its seam.
        return played.LoopStart == null ? new(played.Mix.Trimmed()) : played;
    }

    Recording Play()
    {
        int Sample(double time) => (int)Math.Round(score.Seconds(time) * Bus.Rate);
        // Bars count from 1, and the last is included. The 0.001 forgives rounding: 8.0004 bars
        // are 8, not 9.
        var (from, to) = score.Loop ?? (1, (int)Math.Ceiling(score.Length / score.Bar - 0.001));
        int start = Sample((from - 1) * score.Bar), end = Sample(to * score.Bar);
        int length = end + Tail + Bus.Rate / 10;
        Bus mix = new(length), echo = new(length), part = new(length);
        foreach (Track track in score.Tracks)
        {
            part.Clear();
            foreach (var (at, note) in Notes(track).Where(note => note.At < end - Early))
            {
                // The bus holds one track at a time, because Finish filters all of it.
                track.Instrument.Play(note, part, at);
                // After an introduction the loop's beginning is played once more, with the last bar still ringing.
                if (score.Loop != null && start > 0 && at >= start - Early && at - start < Tail)
                    track.Instrument.Play(note, part, at - start + end);
            }
            Place(track, part, mix, echo);
        }
        Hall.Fill(echo);
        mix.Add(echo, (float)score.Hall, (float)score.Hall);
        // Filtered before the cut, so that the filters' own ringing also passes over the seam.
        foreach (Biquad tone in new[] { Biquad.HighPass(32, 0.7), Biquad.Peak(90, 0.8, 0.7), Biquad.Peak(350, -1.5, 0.7), Biquad.HighShelf(2200, 2, 0.6) })
            tone.Apply(mix);
        if (score.Loop == null)
            return new(mix);
        // With an introduction of 8 seconds and a loop that ends at 40, the recording lasts 44 and
        // jumps back to 12: at both places the same notes have been sounding for 4 seconds.
        // Without one, the tail is folded over the beginning.
        return start > 0 ? new(Cut(mix, end + Tail, fold: false), start + Tail) : new(Cut(mix, end, fold: true), 0);
    }

    static void Place(Track track, Bus part, Bus mix, Bus echo)
    {
        track.Instrument.Finish(part);
        // Equal power: in the middle both sides get 1, at the far left it is 1.41 and 0.
        double level = Tone.Gain(track.Level + track.Instrument.Level), angle = (track.Pan + 1) * Math.PI / 4;
        float left = (float)(level * Math.Cos(angle) * Math.Sqrt(2)), right = (float)(level * Math.Sin(angle) * Math.Sqrt(2));
        // From Far 0 to 1 the direct sound falls from 1 to 0.5, while the share for the hall rises
        // from 0.5 to 2.
        float near = (float)(1 - 0.5 * track.Far), far = (float)(0.5 + 1.5 * track.Far);
        mix.Add(part, left * near, right * near);
        echo.Add(part, left * far, right * far);
    }

    /// <summary>Ends a mix at a length; folded, what rings past the end is heard over the beginning.</summary>
    static Bus Cut(Bus mix, int length, bool fold)
    {
        var kept = new Bus(length);
        for (int i = 0; i < (fold ? mix.Length : length); i++)
        {
            kept.Left[i % length] += mix.Left[i];
            kept.Right[i % length] += mix.Right[i];
        }
        return kept;
    }

    public IEnumerable<(int At, Note Note)> Notes(Track track)
    {
        uint seed = score.Seed * 7919 + (uint)score.Tracks.IndexOf(track) * 104729;
        double centre = track.Events.Select(note => note.Pitches[^1]).DefaultIfEmpty(60).Average();
        Event? last = null;
        foreach (Event written in track.Events)
        {
            // Every event has its own seed, so the number of draws for one does not disturb the
            // next.
            var chance = new Chance(seed++);
            double start = score.Seconds(score.Swung(written.Start)), seconds = score.Seconds(score.Swung(written.End)) - start;
            // At most 15 ms either way when Loose is 1, which stays within Early.
            double hurry = 0.005 * track.Loose * chance.Normal();
            double loudness = written.Loudness + Lean(written, centre) + 0.7 * track.Loose * chance.Normal();
            // Only single notes join, without a gap or a ' on the first, and only when the pitch
            // changes.
            bool joined = last != null && written.Pitches.Length == 1 && last.Pitches.Length == 1 && Math.Abs(last.End - written.Start) < 0.01
                && !last.Marks.Contains('\'') && last.Pitches[0] != written.Pitches[0];
            // A tremolo has about 11 strokes a second and at least 2; every second one is 1.5 dB
            // softer.
            int strokes = written.Marks.Contains('=') ? Math.Max(2, (int)Math.Round(seconds * 11)) : 1;
            for (int stroke = 0; stroke < strokes; stroke++)
                for (int voice = 0; voice < written.Pitches.Length; voice++)
                {
                    double roll = written.Marks.Contains('/') ? 0.035 * voice : 0.002 * chance.Next();
                    double at = start + hurry + roll + seconds * stroke / strokes;
                    // A late voice is shortened by its delay, so that a rolled chord ends
                    // together: its third voice enters 70 ms later and is 70 ms shorter.
                    double length = seconds / strokes * (written.Marks.Contains('\'') ? 0.45 : 0.97) - (roll > 0 ? roll : 0);
                    var note = new Note(written.Pitches[voice], Math.Max(0.04, length), loudness - (stroke % 2 * 1.5), seed * 31 + (uint)(stroke * 8 + voice),
                        written.Marks.Contains('>') ? -16 : written.Marks.Contains('<') ? 10 : 0, joined || stroke > 0, joined ? last!.Pitches[0] : written.Pitches[voice]);
                    // A hurried first note could fall before the beginning, so it is held at 0.
                    yield return (Math.Max(0, (int)(at * Bus.Rate)), note);
                }
            last = written;
        }
    }

    /// <summary>The stress that a player gives without being told: beats, high notes, the middle of four bars.</summary>
    double Lean(Event note, double centre)
    {
        double inBar = note.Start % score.Bar / score.Beat, part = Math.Abs(inBar - Math.Round(inBar));
        // In decibels: the bar's first beat, other beats, halves between beats, all else. Beat 2.5
        // gets -0.8, and 2.25 gets -1.4.
        double stress = inBar < 0.01 ? 1.2 : part < 0.01 ? 0.2 : part > 0.49 ? -0.8 : -1.4;
        // Swings from -0.6 at the start of four bars to 0.6 at their middle.
        double arch = 1.2 * Math.Sin(Math.PI * (note.Start / score.Bar % 4 / 4)) - 0.6;
        double marked = note.Marks.Contains('!') ? 3.5 : note.Marks.Contains('?') ? -5 : 0;
        return stress + arch + marked + Math.Clamp((note.Pitches[^1] - centre) * 0.12, -1.5, 1.5);
    }
}
