namespace Teka.Theatre;

/// <summary>The curtain behind which one scene makes way for another. It outlives them, and it hangs closed until somebody opens it.</summary>
class Intermission : Component
{
    static Intermission? instance;

    [Authored(Required = true)] Curtain curtain = null!;
    /// <summary>Catches every press while something is hidden.</summary>
    [Authored(Required = true)] Veil cover = null!;
    [Authored(Required = true)] CanvasGroup front = null!;
    [Authored(Required = true)] SoundSource voice = null!;

    Routine? moving;

    /// <summary>Nothing of the stage is hidden.</summary>
    public static bool IsOver => instance.Exists() && instance.curtain.IsOpen;

    /// <summary>Whoever was quick has pressed already, although not everything is to be seen yet.</summary>
    bool IsRising => !cover.Object.IsOn && !curtain.IsOpen;

    static Intermission? Instance
    {
        get
        {
            if (instance.Exists())
                return instance;
            instance = Assets.Load<Template>("stage", "intermission")?.Make<Intermission>();
            instance?.Object.Persist();
            return instance;
        }
    }

    /// <summary>Ends when nothing of the stage can be seen any more.</summary>
    public static IEnumerator<Wait> Close()
    {
        if (Instance is not { } hanging)
            yield break;
        while (hanging.IsRising)
            yield return default;
        if (hanging.curtain.IsOpen)
            hanging.Move(hanging.Fall());
        yield return Wait.For(hanging.moving);
        // a frame with the closed curtain is to be seen before anything that takes long
        yield return default;
    }

    public static void Open()
    {
        if (Instance is { curtain.IsOpen: false } hanging)
            hanging.Move(hanging.Rise());
    }

    /// <summary>Opens it only where it has been hung.</summary>
    public static void Lift()
    {
        if (instance.Exists())
            Open();
    }

    void Move(IEnumerator<Wait> way)
    {
        moving?.Stop();
        moving = StartRoutine(way);
    }

    IEnumerator<Wait> Fall()
    {
        Object.Switch(true);
        cover.Object.Switch(true);
        voice.PlayOnce(Assets.Load<Sound>("sfx", "curtain"));
        Tweens.Fade(front, 1, 0.1f);
        yield return Wait.For(curtain.Close());
    }

    IEnumerator<Wait> Rise()
    {
        voice.PlayOnce(Assets.Load<Sound>("sfx", "curtain"));
        cover.Object.Switch(false);
        yield return Wait.For(curtain.Open());
        Tweens.Fade(front, 0, 0.2f);
        yield return 1f;
        // the sound has faded away
        Object.Switch(false);
    }
}
