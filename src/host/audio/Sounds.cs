using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Host;

/// <summary>The way to the loudspeaker. As long as it is closed, sounds play silently by the game's clock and end when they should.</summary>
public static unsafe class Sounds
{
    static SDL_AudioStream* stream;

    /// <summary>Null while nothing can be heard.</summary>
    internal static Mixer? Mixer { get; set; }

    /// <summary>Lets <see cref="Assets"/> load sounds.</summary>
    public static void Register() => Assets.Register(SoundFile.Extension, file =>
    {
        Sound sound = SoundFile.Load(file);
        // What is short has to sound at once when it is wanted.
        if (Mixer != null && !sound.IsLong)
            _ = sound.Wave();
        return sound;
    });

    /// <summary>Opens the machine's loudspeaker, before anything plays. Without one the game goes on in silence.</summary>
    public static void Open()
    {
        if (Mixer != null)
            return;
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        if (stream == null)
        {
            Log.Info($"no loudspeaker, so there is no sound ({SDL_GetError()})");
            return;
        }
        Mixer = new();
        SDL_ResumeAudioStreamDevice(stream);
    }

    public static void Close()
    {
        if (stream == null)
            return;
        SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        stream = null;
        Mixer = null;
    }

    /// <summary>Called by the device's thread whenever it needs more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint _, SDL_AudioStream* stream, int bytesWanted, int total)
    {
        const int Most = 16 * 2 * Mixer.Block;
        float* mix = stackalloc float[Most];
        while (bytesWanted > 0 && Mixer is { } mixer)
        {
            int blocks = Math.Min(Most, (bytesWanted / sizeof(float) + 2 * Mixer.Block - 1) / (2 * Mixer.Block) * 2 * Mixer.Block);
            try
            {
                mixer.Fill(new(mix, blocks));
            }
            catch (Exception error)
            {
                mixer.Drop();
                MainThread.Post(() => Log.Error(error, "mixing"));
            }
            SDL_PutAudioStreamData(stream, (nint)mix, blocks * sizeof(float));
            bytesWanted -= blocks * sizeof(float);
        }
    }
}
