using Outgame.UI.Core;
using Outgame.UI.Utility;
using Outgame.UI.Widget;

namespace Bench.Tour;

/// <summary>Sits in the stalls through all scenes. Each screen that has stood for a moment is photographed once, and looked over each time it comes.</summary>
sealed class Critic(Album album)
{
    const double Moment = 0.1;

    /// <summary>Lines are higher than their letters, so a text may pass its box by so much of its size.</summary>
    const float Slack = 0.5f;

    static readonly ScreenEnumerations[] all = [.. ScreenEnumUtilities.All.Keys];

    string standing = "";
    double since;
    bool hasLooked;

    public HashSet<ScreenEnumerations> Seen { get; } = [];

    /// <summary>By kind and place, with the first example.</summary>
    public SortedDictionary<(string Kind, string Place), string> Remarks { get; } = [];

    public static string PlaceOf(SceneObject thing)
        => $"{thing.GetAbove<ScreenController>()?.GetType().Name}: {thing.Parent?.Name}/{thing.Name}";

    /// <summary>Each start of the program needs this anew.</summary>
    public void TakeSeat()
    {
        var seat = new SceneObject(nameof(Critic));
        seat.Persist();
        seat.Add(new Seat(Watch));
    }

    /// <summary>Photographs those of them that have not been seen yet.</summary>
    public void Photograph(params ScreenEnumerations[] shown)
    {
        if (Array.FindAll(shown, Seen.Add) is { Length: > 0 } fresh)
            album.Photograph(string.Join('-', fresh.Select(id => (int)id)));
    }

    public void LookOver()
    {
        foreach (SceneObject thing in HeadlessDriver.Active().Where(thing => thing.Graphic is { IsActive: true } && Sheets.IsSeen(thing)))
        {
            if (thing.Graphic is Label { Text.Length: > 0 } label && thing.Size is { X: > 0, Y: > 0 } && Math.Max(label.Excess.X, label.Excess.Y) > Slack * label.FontSize)
                Remarks.TryAdd(("leaves its box", PlaceOf(thing)), $"{label.Text.ReplaceLineEndings(" ")} by {label.Excess.X:0} x {label.Excess.Y:0}");
            else if (thing.Graphic is Puppet { Figure: null } || (thing.Graphic is Image { Sprite: null, Instead: null, Tint.A: > 0 } && IsPartOfAnItem(thing)))
                Remarks.TryAdd(("has no picture", PlaceOf(thing)), "");
        }
    }

    /// <summary>Elsewhere an image without a picture is one that has nothing to show now, or is only there to be pressed.</summary>
    static bool IsPartOfAnItem(SceneObject thing) => thing.GetAbove<ItemFace>() is { IsVacant: false };

    void Watch()
    {
        UIManager ui = UIManager.Instance;
        if (Clock.FrameCount % 2 != 0)
            return;
        ScreenEnumerations[] shown = Array.FindAll(all, ui.IsVisible);
        if (string.Join(' ', shown) is var now && (now != standing || !ui.IsAtRest))
            (standing, since, hasLooked) = (now, Clock.RealNow, false);
        if (hasLooked || Clock.RealNow - since < Moment || InGame.isInDungeon)
            return;
        hasLooked = true;
        LookOver();
        Photograph(shown);
    }

    sealed class Seat(Action watch) : Component, IUpdate
    {
        public void Update() => watch();
    }
}
