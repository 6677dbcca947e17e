using System.Runtime.CompilerServices;

// The world is one per process, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Host.Tests;

static class Setup
{
    /// <summary>The host knows nothing of the game, so its tests see none of the game's colours and templates.</summary>
    [ModuleInitializer]
    internal static void ForgetContent() => Assets.Folder = Path.Combine(AppContext.BaseDirectory, "no content");
}
