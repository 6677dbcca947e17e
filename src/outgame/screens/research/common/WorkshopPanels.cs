namespace Outgame.UI.Screens;

/// <summary>A page of things from which one is taken to the bench. Who comes back from the bench finds the page as she left it.</summary>
abstract class WorkshopWindow<T> : PanelController<T> where T : PanelProperties, new()
{
    [Authored(Required = true)] ScreenChange toBench = null!;

    bool isEnterMainMenu = true, isSetItem;

    /// <param name="isFreshEntry">She comes from outside.</param>
    /// <param name="keepsPlace">The lists stay where they were scrolled to; not when they are sorted anew.</param>
    protected abstract void Build(bool isFreshEntry, bool keepsPlace);

    protected void GoToBench()
    {
        isSetItem = true;
        toBench.ChangeScreen();
    }

    protected sealed override void OnPropertiesSet()
    {
        Build(isEnterMainMenu, keepsPlace: !isEnterMainMenu && !IsBeingShown);
        isEnterMainMenu = isSetItem = false;
    }

    protected sealed override void CheckProperties() => isEnterMainMenu = !isSetItem;
}

/// <summary>The panel on which a piece of work is paid. It plays the show that follows, and keeps the pointer off meanwhile.</summary>
abstract class WorkshopCounter<T>(string blockKey) : PanelController<T> where T : PurseProperties, new()
{
    Routine? show;

    /// <summary>Builds prices and buttons from the tables.</summary>
    protected abstract void Build();

    protected void Play(IEnumerator<Wait> steps) => show = StartRoutine(steps);

    protected IEnumerator<Wait> Blocking(IEnumerator<Wait>? steps)
    {
        if (steps == null)
            yield break;
        InputManager.Instance.AddBlockingEvent(InputManager.BlockerType.Etc, blockKey);
        try
        {
            yield return Wait.For(steps);
        }
        finally
        {
            InputManager.Instance.RemoveBlockingEvents(blockKey);
        }
    }

    protected sealed override void OnPropertiesSet()
    {
        UI.Record<PScreenHomeStoneShop>().OnClosed = () => UI.UpdateScreen(ID);
        Build();
    }

    /// <summary>A way back to the title can come in the middle of a show.</summary>
    protected sealed override void CheckProperties() => show?.Stop();
}

/// <summary>The ribbon with the name and the rarity of what lies on the bench.</summary>
sealed class BenchRibbon : Component
{
    [Authored(Required = true)] Label itemName = null!;
    [Authored(Required = true)] RarityMark rarity = null!;

    public void Show(ItemRow? item)
    {
        itemName.Text = item?.Name ?? "";
        rarity.Show(item?.DataRarity ?? Protocol.DataRarity.None);
    }
}

/// <summary>A list of things that can be taken to the bench, each with its name.</summary>
abstract class WorkshopList<T> : ItemList<T> where T : ResearchableRow
{
    public override PWidgetItemBoxItem<T> Add(T? record)
    {
        var cell = (OwnedItemCell<T>)base.Add(record);
        string? obstacle = record == null ? null : Obstacle(record);
        cell.Object.Get<WorkshopCell>()!.Show(record?.Name, obstacle);
        if (obstacle != null)
            (cell.Clickable, cell.Face.IsGrey, cell.GetButton()!.Enabled) = (false, true, false);
        return cell;
    }

    /// <summary>Why it cannot be chosen, in a word.</summary>
    protected virtual string? Obstacle(T row) => null;
}

sealed class WorkshopCell : Component
{
    [Authored] Label? caption;
    [Authored(Required = true)] Label remark = null!;

    public void Show(string? name, string? obstacle)
    {
        caption?.Text = name ?? "";
        remark.Text = obstacle ?? "";
        remark.Object.Parent!.Switch(obstacle != null);
    }
}

static class Shows
{
    /// <summary>Waits for a tween; a press brings it to its end.</summary>
    public static IEnumerator<Wait> Hurriable(Tween tween)
    {
        do
        {
            yield return default;
            if (Pointer.HasGoneDown)
                tween.Complete();
        }
        while (tween.IsPlaying);
    }

    public static Wait Beat(float seconds) => Wait.For(Hurriable(Tweens.Pause(seconds)));
}
