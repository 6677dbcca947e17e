namespace Outgame.UI.Screens;

/// <summary>The show goes on when an animator leaves a state, so a state that is waited for needs a <c>next</c>.</summary>
static class AnimationParts
{
    /// <summary>Plays a state, for a routine to wait until it is over, or the one that follows it and is named as the target.</summary>
    public static Wait PlayThrough(this Animator parts, string state, string? target = null) => Wait.For(Through(parts, state, target ?? state));

    public static void CleanUp(this Particles particles)
    {
        particles.Stop();
        particles.Clear();
    }

    static IEnumerator<Wait> Through(Animator parts, string state, string target)
    {
        bool isLeft = false;
        Action<string> note = left => isLeft |= left == target;
        parts.Left.Add(note);
        parts.Play(state);
        while (!isLeft)
            yield return default;
        parts.Left.Remove(note);
    }
}
