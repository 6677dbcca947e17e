using System.Numerics;

namespace Host;

/// <summary>Where something lies in a rectangle that is larger than it.</summary>
public enum Align { Centre, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight }

static class Alignment
{
    /// <summary>The shares of free room to its left and below it.</summary>
    public static Vector2 Shares(this Align align) => new(
        align switch { Align.Left or Align.TopLeft or Align.BottomLeft => 0, Align.Right or Align.TopRight or Align.BottomRight => 1, _ => 0.5f },
        align switch { Align.Bottom or Align.BottomLeft or Align.BottomRight => 0, Align.Top or Align.TopLeft or Align.TopRight => 1, _ => 0.5f });
}
