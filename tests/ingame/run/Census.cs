namespace Tests.Run;

/// <summary>Everything that lives now, a line each: what a run leaves behind shows when two of them are compared.</summary>
static class Census
{
    public static List<string> Take() =>
    [
        .. Enumerable.Repeat("a routine", Routines.Count),
        .. GameEvents.Instance.AllListeners.Select(listener => $"{listener.Method.DeclaringType}.{listener.Method.Name}"),
        .. Scenes.AllRoots.SelectMany(root => Below(root, "")),
        .. Window.OpenWindows.Select(window => $"{window}"),
        $"{GameState.GetFirst()} {ActionChain.IsBusy()} {Player.Instance} {Dungeon.Instance} {Battle.GetCurrent()} {Round.GetCurrent()} {Turn.GetCurrent()}",
    ];

    static IEnumerable<string> Below(SceneObject thing, string path) => thing.Children.SelectMany(child => Below(child, $"{path}{thing.Name}/")).Prepend(path + thing.Name);
}
