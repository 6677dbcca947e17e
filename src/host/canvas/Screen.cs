using System.Numerics;

namespace Host;

/// <summary>The logical screen, whatever the window's size. Its middle is (0, 0), y points up.</summary>
public static class Screen
{
    public static Vector2 Size { get; } = new(1920, 1080);
}
