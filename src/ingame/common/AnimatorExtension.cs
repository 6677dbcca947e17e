namespace Teka.Common;

static class AnimatorExtension
{
    /// <summary>Until the state that plays now has played to its end or another one has begun.</summary>
    public static IEnumerator<Wait> WaitForAnimation(this Animator? animator)
    {
        string? state = animator?.State;
        while (animator.Exists() && animator.State == state && animator.StateProgress < 1)
            yield return default;
    }
}
