/*
 * Shows what an ended search brought, with the heroine stepping in and saying a line.
 * OnPropertiesSet fills the cells through ShowDrops, picks line and pose by the number of
 * different finds, and starts the Present routine, which waits for her arrival and then types the
 * line out. The click handler and the routine share isHurried, and the routine is held in a field
 * so that hiding or refilling the dialog can stop it.
 */
namespace Outgame.UI.Screens;

sealed class PScreenSearchCampusComplete : DialogProperties
{
    public Character Character = null!;
    public SearchCampusDropList SearchCampusDropList = null!;
    public int CharacterID;

    /// <summary>A drop's id, and how often it was found.</summary>
    public OrderedDictionary<int, int> DropList = [];
}

/// <summary>What the heroines say when they are back.</summary>
sealed class SearchResultDataList : Sheet
{
    [Authored] public List<SearchResultData> CharacterList { get; set; } = [];
}

/// <summary>
/// One heroine's lines, of which one is said: Many for 15 different finds, Normal for 8 to 14, Few
/// for 0 to 7. It is the kinds that count, not the pieces.
/// </summary>
sealed class SearchResultData
{
    [Authored(Required = true)] public Character.Type Heroine { get; set; }
    [Authored(Required = true)] public string Few { get; set; } = "";
    [Authored(Required = true)] public string Normal { get; set; } = "";
    [Authored(Required = true)] public string Many { get; set; } = "";
}

/// <summary>A heroine comes back and lays out what she has found. A press hurries her.</summary>
sealed class ScreenSearchCampusComplete : DialogController<PScreenSearchCampusComplete>, IPointerClick
{
    const float MessageSpeed = 0.05f;

    /// <summary>So many different things can be found at a place.</summary>
    const int MaximumItemCount = 15;

    [Authored(Required = true)] WidgetSwitchCharacter characterMain = null!;
    [Authored(Required = true)] WidgetSearchCampusDropItemList dropItemList = null!;
    [Authored(Required = true)] SceneObject balloon = null!, noDropItemMessage = null!;
    [Authored(Required = true)] Label dialog = null!, speaker = null!;

    /// <summary>
    /// Kept so that the old routine can be stopped before a new one starts; two at once would both
    /// write to the dialog label.
    /// </summary>
    Routine? presentation;
    /// <summary>
    /// Cleared only when Present begins, so a press while she is still stepping in counts too: the
    /// step itself is not shortened, but the line then appears whole.
    /// </summary>
    bool isHurried;

    public void OnPointerClick(PointerEvent pointer) => isHurried = true;

    protected override void OnPropertiesSet()
    {
        int found = ShowDrops();
        noDropItemMessage.Switch(found == 0);
        Character.Item? heroine = Properties.Character.GetItem(Properties.CharacterID);
        // If the sheet or her entry is missing, the line ends up empty, and Present then leaves
        // the balloon off.
        SearchResultData? lines = Assets.Load<SearchResultDataList>("home_scriptableobjects", "searchresultdatalist")?.CharacterList.Find(set => set.Heroine == heroine?.DataType);
        (string? line, string pose) = found switch
        {
            MaximumItemCount => (lines?.Many, "win"),
            > MaximumItemCount / 2 => (lines?.Normal, "win"),
            _ => (lines?.Few, "idle"),
        };
        speaker.Text = heroine?.Name ?? "";
        characterMain.PlayIn(heroine);
        // She steps in idle; the pose that fits the finds is taken in Present once she stands.
        characterMain.Puppet.Pose = "idle";
        presentation?.Stop();
        presentation = StartRoutine(Present(line ?? "", pose));
    }

    protected override void OnShowAnimationEnd()
    {
        if (dropItemList.Cells.Count > 0)
            AudioManager.Instance.PlaySE("se_107_itemget_r");
    }

    protected override void OnHideAnimationEnd()
    {
        presentation?.Stop();
        dropItemList.RemoveAll();
    }

    /// <summary>
    /// Returns the number of different drops shown. It decides the line, the pose and whether the
    /// message for no finds appears.
    /// </summary>
    int ShowDrops()
    {
        List<SearchCampusDropList.Item> drops = [];
        foreach ((int id, int times) in Properties.DropList)
        {
            // An id unknown to the table gets no cell and is not counted either.
            if (Properties.SearchCampusDropList.Rows.FirstOrDefault(row => row.CampusDropId == id) is not { } drop)
                continue;
            // Must be set before Fill, because the cell's Reset multiplies it by CampusDropNum for
            // the label: 3 pieces a time, found 2 times, show ×6.
            drop.Multiplier = times;
            // Inserting at the front turns the order round: drops given as 1, 2, 3 are shown as 3,
            // 2, 1.
            drops.Insert(0, drop);
        }
        dropItemList.Fill(drops);
        foreach (var (index, cell) in dropItemList.Cells.Cast<PWidgetSearchCampusDropItem>().Index())
            cell.Animate(index + 1);
        return drops.Count;
    }

    IEnumerator<Wait> Present(string line, string pose)
    {
        (isHurried, dialog.Text) = (false, "");
        balloon.Switch(false);
        // This loop is what moves the figure here, one step for each pass, until she has arrived.
        while (characterMain.UpdateView(Clock.FrameTime) != WidgetSwitchCharacter.AnimState.Idle)
            yield return default;
        characterMain.Puppet.Take(pose);
        balloon.Switch(line != "");
        characterMain.Puppet.Speaks = true;
        // One more character every 0.05 seconds, so a line of 20 takes about a second. A press
        // ends the loop.
        for (int shown = 1; shown <= line.Length && !isHurried; shown++)
        {
            yield return Wait.Real(MessageSpeed);
            dialog.Text = line[..shown];
        }
        // Completes the line when a press has cut the typing short.
        dialog.Text = line;
        characterMain.Puppet.Speaks = false;
    }
}

sealed class WidgetSearchCampusDropItemList : WidgetItemBox<SearchCampusDropList.Item>;

sealed class PWidgetSearchCampusDropItem : PWidgetItemBoxItem<SearchCampusDropList.Item>
{
    const float AnimationDelayStep = 0.05f;

    IInventoryStorable? Found => NetworkDataStorage.Instance.GetByID(Item?.ItemID ?? 0);

    /// <summary>
    /// Looked up at first use and then kept; the cell must have an ItemFace below it.
    /// </summary>
    ItemFace Face => field ??= Object.GetBelow<ItemFace>()!;

    public override void Reset(SearchCampusDropList.Item? record)
    {
        base.Reset(record);
        Face.Show(Found);
        Face.Count = $"×{record?.CampusDropNum * record?.Multiplier}";
    }

    /// <summary>
    /// Cells pop up one after another: priority 1 waits 0.05 seconds, priority 2 waits 0.1. An
    /// earlier tween is killed first so that the two do not fight over the scale, and the scale
    /// starts at zero so that the cell stays unseen during its delay.
    /// </summary>
    public void Animate(int priority)
    {
        Tweens.Kill(Face.Object);
        Face.Object.Scale = Vector2.Zero;
        Tweens.Scale(Face.Object, 1, 0.2f).After(AnimationDelayStep * priority).Eased(Ease.OutBack);
    }

    public override void ShortPress() => TimedPress();

    public override void TimedPress() => ItemDetails.Open(Found);
}
