namespace Host;

/// <summary>A piece of music or a sound.</summary>
public sealed class Sound;
