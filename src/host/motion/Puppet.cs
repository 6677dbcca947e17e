namespace Host;

/// <summary>A jointed paper figure on its threads. It takes poses, breathes, blinks and speaks.</summary>
public class Puppet : Graphic, IMove
{
    /// <summary>The pose that it has or is taking.</summary>
    [Authored] public string Pose { get; set; } = "";

    public bool HasPose(string name) => false;

    /// <summary>Moves into a pose; it eases, overshoots a little and settles.</summary>
    public void Take(string pose, float seconds = 0.25f) { }

    public void Move(float seconds) { }

    public override void Draw(Painter painter) { }
}
