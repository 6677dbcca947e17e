namespace Outgame.UI.Utility;

/// <summary>A file of tips in the bundle "tips".</summary>
sealed class TipSheet : Sheet
{
    [Authored] public List<Tips> Tips { get; set; } = [];
}

/// <summary>Picks a tip for the place at which the loading screen is shown.</summary>
sealed class TipsManager
{
    readonly Dictionary<Tips.ShowPlace, WeightedRandomBag<Tips>> bag = [];

    /// <summary>Until start-up has initialised it, it has no tips with pictures.</summary>
    public static TipsManager Instance => OutgameContext.Get<TipsManager>(static tips => tips.Initialize(Tips.Type.Picture));

    public static Tips GetDefaultTip() =>
        new() { TipsName = "Loading", Header = "ロード中", Description = "データを読み込んでいます。", DisplayRatio = 1000, DisplayPlace = Tips.ShowPlace.GameStart };

    public void Initialize(params Tips.Type[] exclude)
        => Fill([.. ABResourceLoadFactory.LoadAll<TipSheet>("tips").SelectMany(sheet => sheet.Tips).Where(tip => !exclude.Contains(tip.DisplayType))]);

    /// <summary>A place without tips of its own takes any.</summary>
    public Tips GetTip(Tips.ShowPlace place) => bag.GetValueOrDefault(place)?.GetRandom() ?? bag[Tips.ShowPlace.Any].GetRandom() ?? GetDefaultTip();

    /// <summary>Among all tips, one weighs the more, the more places it names.</summary>
    internal void Fill(IReadOnlyList<Tips> tips)
    {
        foreach (Tips.ShowPlace place in Enum.GetValues<Tips.ShowPlace>())
        {
            bag[place] = new();
            foreach (Tips tip in tips.Where(tip => tip.DisplayPlace.HasFlag(place)))
            {
                bag[place].AddEntry(tip, tip.DisplayRatio / 100.0);
                bag[Tips.ShowPlace.Any].AddEntry(tip, tip.DisplayRatio / 100.0);
            }
        }
    }
}
