namespace Builder.Audio;

/// <summary>What has been played, ready for a file.</summary>
/// <param name="LoopStart">From where it goes on at its end; null if it ends there.</param>
/// <param name="Takes">How many versions of equal length lie behind one another.</param>
sealed record Recording(Bus Mix, int? LoopStart = null, int Takes = 1);
