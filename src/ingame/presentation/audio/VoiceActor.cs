/*
 * Gathers the voice lines that suit the current heroine into one VoiceSelection per event type and
 * lets each selection listen through its trigger. When an event fits, the selection picks a line
 * and plays it through the one AudioSource here. Enable starts by calling Disable, so calling it
 * again rebuilds the selections, and a reset of the run drops them.
 */
namespace Teka.VoiceActing;

/// <summary>Speaks for the heroine of the run. Which line answers which event is told by the data.</summary>
static class VoiceActor
{
    public const string Bundle = "voice_battle_";

    static Dictionary<Type, VoiceSelection>? selections;
    static SoundSource? audioSource;
    static float volume = 1;

    static VoiceActor() => RunScope.OnReset(Disable);

    public static SoundSource AudioSource
    {
        get
        {
            // A source that was destroyed is replaced on the next use, and the new one takes over
            // the remembered volume.
            if (audioSource.Exists())
                return audioSource;
            var holder = new SceneObject("[Voice Actor]");
            holder.Persist();
            audioSource = holder.Add<SoundSource>();
            audioSource.Volume = volume;
            return audioSource;
        }
    }

    /// <summary>The line as that heroine says it, or none where it was never recorded.</summary>
    public static Sound? LoadClip(string? clipName, EHero hero) => ABResourceLoadFactory.Load<Sound>(Bundle + (hero > EHero.Neutral ? UtilEnum.NameOf(hero) : ""), clipName);

    public static void Enable()
    {
        Disable();
        selections = [];
        if (Player.Hero is not { } hero)
            return;
        foreach (VoiceModel line in DatabaseManager.GetAll<VoiceModel>())
        {
            if (line.Trigger == null || (line.Hero != EHero.Any && line.Hero != hero.HeroType))
                continue;
            // The first line of an event type lends its trigger to the selection; AddVoice then
            // turns away lines whose trigger is not similar to it.
            if (!selections.TryGetValue(line.Trigger.EventType, out VoiceSelection? selection))
                selections.Add(line.Trigger.EventType, selection = new(line.Trigger));
            selection.AddVoice(line);
        }
        foreach (VoiceSelection selection in selections.Values)
            selection.Enable();
    }

    public static void Disable()
    {
        foreach (VoiceSelection selection in selections?.Values ?? Enumerable.Empty<VoiceSelection>())
            selection.Disable();
        selections = null;
    }

    public static void SetVolume(float volume)
    {
        // Kept even while no source exists, so that one made later starts with it.
        VoiceActor.volume = volume;
        if (audioSource.Exists())
            audioSource.Volume = volume;
    }
}
