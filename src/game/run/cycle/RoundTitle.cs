namespace Teka.GameCycle;

/// <summary>The banner at the start of a round.</summary>
class RoundTitle : EntityView
{
    public Sound? RoundSound => null;

    public IEnumerator<Wait> ShowRound(Round round) { yield break; }

    public override SceneObject? GetVFXTransform() => null;
}
