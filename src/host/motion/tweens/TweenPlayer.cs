namespace Host;

/// <summary>The tweens that a template wrote on an object, by id.</summary>
public class TweenPlayer : Component
{
    readonly List<Tween> resting = [];

    /// <summary>What was made of each of the tweens. They are made when they are first played, since some show their beginning at once.</summary>
    List<Tween>?[] made = [];

    [Authored] public List<TweenSettings> Tweens { get; set; } = [];

    /// <summary>The id of those that have none of their own.</summary>
    public string DefaultId { get; set; } = "";

    /// <summary>Whether all start by themselves as soon as the object is shown.</summary>
    [Authored] public bool AutoPlay { get; set; }

    /// <summary>Seconds that the tween of that id takes with its delay, or the longest of all; without its repeats.</summary>
    public float Duration(string? id = null)
    {
        float longest = 0;
        foreach (TweenSettings tween in Tweens)
        {
            if (IsMeant(tween, id))
                longest = Math.Max(longest, tween.Delay + tween.Duration);
        }
        return longest;
    }

    public bool IsPlaying(string? id = null)
    {
        for (int i = 0; i < made.Length; i++)
        {
            if (IsMeant(Tweens[i], id) && made[i]?.Exists(static tween => tween.IsPlaying) == true)
                return true;
        }
        return false;
    }

    /// <summary>Plays from the beginning, delay included.</summary>
    public void Restart(string? id = null) => Each(id, static tween => tween.Restart());

    /// <summary>Shows the beginning and stops there.</summary>
    public void Rewind(string? id = null) => Each(id, static tween => tween.Rewind());

    public void Pause(string? id = null) => Each(id, static tween => tween.Pause());

    /// <summary>Jumps to the end; those without one go on.</summary>
    public void Complete(string? id = null) => Each(id, static tween => tween.Complete());

    /// <summary>Goes on after a pause.</summary>
    public void Play(string? id = null) => Each(id, static tween => tween.Resume());

    protected override void OnEnable()
    {
        foreach (Tween tween in resting)
            tween.Resume();
        resting.Clear();
        if (AutoPlay)
            Restart();
    }

    /// <summary>What moves without end rests while nobody sees it.</summary>
    protected override void OnDisable()
    {
        foreach (List<Tween>? tweens in made)
        {
            foreach (Tween tween in tweens ?? [])
            {
                if (tween is not { IsPlaying: true, IsEndless: true })
                    continue;
                tween.Pause();
                resting.Add(tween);
            }
        }
    }

    void Each(string? id, Action<Tween> call)
    {
        if (Object.IsDestroyed)
            return;
        Array.Resize(ref made, Tweens.Count);
        for (int i = 0; i < made.Length; i++)
        {
            if (IsMeant(Tweens[i], id))
                (made[i] ??= Tweens[i].Make(Object)).ForEach(call);
        }
    }

    bool IsMeant(TweenSettings tween, string? id) => id == null || (tween.Id == "" ? DefaultId : tween.Id) == id;
}
