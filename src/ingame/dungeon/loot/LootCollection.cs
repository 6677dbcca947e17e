/*
 * Holds the five loot tables of an enemy category and leads one drop from the chest to the exit.
 * Drop calls DropItems, which rolls everything into PickableItems and starts to listen for
 * GetLootEvent, then shows the chest and opens the window. OnGetLoot takes a looted entry off the
 * list, and when the last one goes EndLoot closes the window and asks the battle to leave.
 * ClearCollection trashes what is left over. The default collections are shared between drops, so
 * DropItems resets their state before it rolls.
 */
namespace Teka.Loot;

/// <summary>
/// What a kind of enemy group leaves behind, and what of the current drop is still to be taken. Here a drop comes and goes, the other file rolls it.
/// </summary>
partial class LootCollection(LootModel cardLoot, LootModel potionLoot, LootModel relicLoot, LootModel gachaLoot, LootModel relicBoxLoot) : EntityModel("LootCollection", "LootCollection")
{
    static LootCollection() => RunScope.OnReset(() => CardPackResisze.ClearModifiers(EEffectAffinity.All));

    LootCollectionView? view;
    IBaseWindow? lootWindow;
    bool isRareBox;

    public static LootCollection? NormalLoot => GetDefault(ECharacterCategory.Normal);
    public static LootCollection? EliteLoot => GetDefault(ECharacterCategory.Elite);
    public static LootCollection? BossLoot => GetDefault(ECharacterCategory.Boss);
    public static VariableStat MinCards { get; } = new(3);
    public static VariableStat MaxCards { get; } = new(3);
    /// <summary>While it has a modifier, every card pack has that size.</summary>
    public static CharacterStat CardPackResisze { get; } = new(0);

    /// <summary>
    /// Built at the first read and never replaced, so the state of a drop lives on in the instance
    /// of its category.
    /// </summary>
    static Dictionary<ECharacterCategory, LootCollection> Defaults => field ??= new()
    {
        [ECharacterCategory.Normal] = new(LootModel.NormalCards, LootModel.NormalPotions, LootModel.NormalRelics, LootModel.DefaultGachaCards, LootModel.DefaultRelicBox),
        [ECharacterCategory.Elite] = new(LootModel.EliteCards, LootModel.ElitePotions, LootModel.EliteRelics, LootModel.DefaultGachaCards, LootModel.DefaultRelicBox),
        [ECharacterCategory.Boss] = new(LootModel.BossCards, LootModel.BossPotions, LootModel.BossRelics, LootModel.DefaultGachaCards, LootModel.DefaultRelicBox),
    };

    public LootModel CardLoot { get; } = cardLoot;
    public LootModel PotionLoot { get; } = potionLoot;
    public LootModel RelicLoot { get; } = relicLoot;
    public LootModel GachaLoot { get; } = gachaLoot;
    public LootModel RelicBoxLoot { get; } = relicBoxLoot;
    public LootWindow? LootWindow => lootWindow as LootWindow;
    /// <summary>What the server put on the current cell.</summary>
    public List<LootItem<Card>> MaterialLoot { get; } = [];
    public List<LootItem> PickableItems { get; } = [];
    public List<Vector2> DropSpots { get; } = [];
    /// <summary>The drop has been shown.</summary>
    public bool IsReady { get; private set; }

    public static LootCollection? GetDefault(ECharacterCategory category) => Defaults.GetValueOrDefault(category);

    /// <summary>For the rest of the run.</summary>
    public static void ResizeCardPacks(int newSize) => CardPackResisze.AddModifier(new Modifier(EStat.PackSize, newSize, EModifierType.Substitution));

    /// <summary>The whole drop, from the chest to the window.</summary>
    public IEnumerator<Wait> Drop(EnemyGroup? enemyGroup, SceneObject? center)
    {
        IsReady = false;
        PutChestAway();
        // Must come before the view, since the rolls decide isRareBox and with it the look of the
        // chest.
        DropItems(enemyGroup, center);
        view = GameView.Fetch<LootCollectionView>();
        if (view.Exists())
        {
            view.SetRare(isRareBox);
            view.Show(center, default);
            yield return Wait.For(BaseEntity.WaitForAnimation(view.GetAnimator(), "Drop"));
        }
        while (GameState.IsOngoing(EGameState.MapPreview) || EntityInspector.IsCardCollection())
            yield return default;
        lootWindow?.Open();
        PlayerHUD.OverlayWindow(true);
        yield return GameTick.wait500ms;
        IsReady = true;
    }

    public void DropItems(EnemyGroup? enemyGroup, SceneObject? center)
    {
        if (lootWindow?.IsOpen() == true)
            lootWindow.CloseImmediate();
        lootWindow = null;
        PickableItems.Clear();
        // Reset before the rolls, because they can only switch it on.
        isRareBox = false;

        // A table whose range tops out at 0 gives no card entry at all.
        List<LootItem> items = CardLoot.Range.Max > 0 ? [DropCards()] : [];
        RelicPack relics = DropRelicBox();
        if (relics.Contents.Count > 0)
            items.Add(relics);
        items.AddRange(DropPotions());
        items.AddRange(DropGachaCards());
        items.AddRange(DropRelics());
        items.AddRange(MaterialLoot);
        if (enemyGroup != null && Player.Hero?.IsActionDisabled<GainGold>() != true)
        {
            var bag = new CoinBag(enemyGroup.Gold, this);
            items.Add(bag);
            // Pays at once, without waiting for the window to show the bag. Pay lets at least one
            // frame pass before it raises GetLootEvent, so the list and the listener set up below
            // are in place by then.
            GameTick.RunCoroutine(bag.Pay());
        }
        lootWindow = new LootWindow(items);
        PickableItems.AddRange(items);
        GameEvents.AddEventListener<GetLootEvent>(OnGetLoot);
    }

    public void ClearCollection()
    {
        PutChestAway();
        DropSpots.Clear();
        // Entries already taken have left the list, so only the rest is trashed, and this has to
        // happen before Clear.
        foreach (LootItem item in PickableItems)
        {
            item.TrashContents();
            item.TrashView();
        }
        PickableItems.Clear();
        GameEvents.RemoveEventListener<GetLootEvent>(OnGetLoot);
    }

    void PutChestAway()
    {
        if (view.Exists())
        {
            view.Hide();
            GameView.Return<LootCollectionView>(view);
        }
        // Drop and ClearCollection both come here; with the field set to null a second call finds
        // no view to return.
        view = null;
    }

    void OnGetLoot(GetLootEvent loot)
    {
        // Remove answers true once for an entry, so repeated events start no second EndLoot. An
        // entry with three items can raise GetLootEvent three times when it is opened, and only
        // the first counts.
        if (PickableItems.Remove(loot.Loot) && PickableItems.Count == 0)
            GameTick.RunCoroutine(EndLoot());
    }

    /// <summary>Everything is taken: the battle is left without a further press.</summary>
    IEnumerator<Wait> EndLoot()
    {
        GameEvents.RemoveEventListener<GetLootEvent>(OnGetLoot);
        PlayerHUD.OverlayWindow(false);
        lootWindow?.Close();
        lootWindow = null;
        // Before the battle is asked to leave, open windows and upgrades must end and then the
        // action chain must run empty, with a short pause after each wait.
        while (Window.IsAnyOpen() || Upgrader.IsUpgrading)
            yield return default;
        yield return GameTick.wait150ms;
        while (ActionChain.IsBusy())
            yield return default;
        yield return GameTick.wait150ms;
        Battle.TryAutoLeave(this);
    }
}
