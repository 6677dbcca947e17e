namespace Host;

/// <summary>A picture.</summary>
public sealed class Sprite;
