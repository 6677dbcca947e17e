/*
 * Holds the player of the run in a static Instance, with the heroine and deck in static fields
 * that are filled on demand. BeginGame drops the old heroine, constructs the player, shows the HUD
 * and starts the timer; LeaveGame takes the view, inventory and deck down and empties Instance
 * last. While the view is shown, events about floors, cells and stats keep the HUD and the belt
 * current.
 */
namespace Teka;

class PlayerModel(string name, EHero hero, DeckModel? deck) : EntityModel(name, name)
{
    public PlayerModel(string name, EHero hero, List<string> cards) : this(name, hero, new DeckModel(cards)) { }

    public EHero Hero { get; } = hero;
    public DeckModel? Deck { get; } = deck;
}

/// <summary>
/// Who plays this run: the heroine, the deck, the things carried and the HUD that shows them. How a run ends from play and how it is taken
/// up again have a file each.
/// </summary>
partial class Player : Entity<PlayerModel, PlayerView>
{
    static PlayerCharacter? hero;
    static Deck? deck;
    static bool isTimerPaused;

    /// <summary>
    /// Null until GetEnchants is first asked, then kept for the life of this player.
    /// </summary>
    List<Enchant>? enchants;

    /// <summary>
    /// Runs once, at the first use of the class, and has the static state emptied at each reset of
    /// the run scope.
    /// </summary>
    static Player() => RunScope.OnReset(() =>
    {
        Instance = null;
        (hero, deck, isTimerPaused) = (null, null, false);
    });

    public Player(PlayerModel? model) : base(model)
    {
        // Set before the heroine and deck are made, so code they run can already reach this
        // player.
        Instance = this;
        PlayerName = GetName();
        // Assigned outright instead of read through Hero, which would hand back a heroine left in
        // the field.
        hero = MakeHero();
        deck = new Deck(model?.Deck, (GetView() as PlayerView)?.DeckView);
        TutorialDatabase.SetData();
    }

    /// <summary>None between two runs.</summary>
    public static Player? Instance { get; private set; }

    /// <summary>The heroine of the run, made when first asked for while there is a run.</summary>
    public static PlayerCharacter? Hero => hero ??= MakeHero();

    /// <summary>The deck of the run, made from the player's model when first asked for.</summary>
    public static Deck? Deck
    {
        // After Cleanup has set null, the next reading builds a new deck from the model of whoever
        // is Instance then.
        get => deck ??= new Deck(Instance?.Model?.Deck, (Instance?.GetView() as PlayerView)?.DeckView);
        set => deck = value;
    }

    public PlayerCharacter? Character => Hero;
    public string PlayerName { get; }
    public float PlayTime { get; set; }
    /// <summary>
    /// Made on first reading, because it needs this player, which a property initializer cannot
    /// refer to.
    /// </summary>
    public Inventory Inventory => field ??= new Inventory(this);
    public GameplayRestrictions Restrictions => field ??= new GameplayRestrictions(this);
    public SceneObject? AvatarTransform => Hud?.HeroAvatar?.Object;

    PlayerView? Hud => GetRawView() as PlayerView;

    public static CardPileView? GetDrawPileView() => (Instance?.GetView() as PlayerView)?.DrawPileView;

    /// <summary>Counts the gold that is on its way in or out as well.</summary>
    public static bool CanPay(int amount) => PlayerInventory.TransactionResult >= amount;

    public static bool TryPay(int amount)
    {
        // With 100 gold and 80 on its way out, 20 counts, so a price of 30 is refused and nothing
        // is taken.
        if (!CanPay(amount))
            return false;
        PlayerInventory.RemoveGold(amount);
        return true;
    }

    public static void BeginGame(PlayerModel model)
    {
        // Must come before the constructor, which replaces the hero field and would leave the old
        // view standing.
        ForgetHero();
        var player = new Player(model);
        player.EnterDeckZone();
        if (player.Hud is { } hud)
        {
            hud.SetHeroAvatar(Hero?.Avatar);
            hud.SetTimer(0);
            hud.RefreshHp();
        }
        player.ShowView(GameView.CanvasTransform);
        PlayerInventory.InitPotionsBelt();
        GameTick.RunCoroutine(player.TickTimer());
    }

    public static void LeaveGame()
    {
        // Zones are cleared even when there is no player to leave.
        ZoneManager.ClearZones();
        if (Instance is not { } player)
            return;
        player.TrashView();
        player.Cleanup();
        // Emptied last, as the steps before it still reach the player through Instance, for
        // instance when the deck getter has to make a deck.
        Instance = null;
    }

    public static void PauseTimer() => isTimerPaused = true;

    public static void ResumeTimer() => isTimerPaused = false;

    public static void PauseTimerFor(float seconds) => GameTick.RunCoroutine(ScheduleTimerPause(seconds));

    /// <summary>
    /// All pauses share one flag and are not counted, so a single resume ends them together.
    /// </summary>
    public static IEnumerator<Wait> ScheduleTimerPause(float seconds)
    {
        isTimerPaused = true;
        yield return GameTick.WaitForSeconds(seconds);
        isTimerPaused = false;
    }

    public override void ShowView(SceneObject? parent = null)
    {
        EnableSorting(ESortingLayer.HUD, -1);
        base.ShowView(parent);
        if (GameView.GameRect is { } rect)
            SetDimensions(rect.Size);
        Hud?.DisableEndTurn();
        Hud?.ShowMissionButton(InGame.GetMissionGoals().Count > 0);
        PlayerHUD.RefreshPlayer();
        PlayerHUD.RefreshDungeon();
        Hud?.CloseDungeonHUD();
        PlayerInventory.RelicDisc?.ShowView(Hud?.GetRelicDiscTransform());
        // These three listeners are taken off again in OnHideView; one added here needs its
        // counterpart there.
        Listen<FloorEndEvent>(OnClearFloor);
        Listen<EnterCellEvent>(OnEnterCell);
        Listen<RefreshStatEvent>(OnStatRefresh);
    }

    /// <summary>
    /// Redraws only the deck. The texts of the HUD are written by PlayerHUD.
    /// </summary>
    public override void RefreshView() => Deck?.RefreshView();

    protected override void OnHideView()
    {
        StopListening<FloorEndEvent>(OnClearFloor);
        StopListening<EnterCellEvent>(OnEnterCell);
        StopListening<RefreshStatEvent>(OnStatRefresh);
    }

    public void ToggleDungeonHUD() => Hud?.ToggleDungeonHUD();

    public void Cleanup()
    {
        Inventory.Clear();
        // Goes through a copy, so deleting a card may change the deck without breaking the loop.
        foreach (Card card in Deck?.GetEntities().ToList() ?? [])
            card.Delete();
        Deck?.TrashView();
        Deck = null;
    }

    public IEnumerator<Wait> TickTimer()
    {
        while (true)
        {
            yield return GameTick.wait1Second;
            // Looked at after the second has passed: of ten seconds, two that end during a pause
            // are dropped and PlayTime grows by 8.
            if (isTimerPaused)
                continue;
            PlayTime++;
            Hud?.SetTimer(PlayTime);
        }
    }

    /// <summary>Of everything the heroine wore when this was first asked.</summary>
    public List<Enchant> GetEnchants()
    {
        // Callers get the kept list itself, not a copy, so whatever they change in it remains for
        // later callers.
        if (enchants != null)
            return enchants;
        enchants = [.. Inventory.Weapon?.GetEnchants() ?? [], .. Inventory.Armor?.GetEnchants() ?? []];
        foreach (Accessory accessory in Inventory.Accessories)
            enchants.AddRange(accessory.GetEnchants());
        return enchants;
    }

    /// <summary>
    /// Null without a running game model; Hero then tries again at its next reading.
    /// </summary>
    static PlayerCharacter? MakeHero()
        => InGame.GameModel is { } run ? new PlayerCharacter(Heroes.GetModel(run.Hero), GameView.FetchHero(run.Hero)) : null;

    static void ForgetHero()
    {
        // Uses the field, since the Hero property would make a heroine just to trash her.
        hero?.TrashView();
        hero = null;
    }

    /// <summary>
    /// Called once the player is constructed, so that the zone receives the deck of this run.
    /// </summary>
    void EnterDeckZone() => ZoneManager.AddZone(new CardZone(EZone.DungeonDeck, Deck));

    void OnClearFloor(FloorEndEvent floor) => PlayerHUD.RefreshDungeon();

    void OnEnterCell(EnterCellEvent cell) => PlayerHUD.RefreshDungeon();

    /// <summary>While a run is torn down, numbers change after the heroine has gone: she must not be made anew for that.</summary>
    void OnStatRefresh(RefreshStatEvent refresh)
    {
        // Matches the changed stat itself, not its value, against her HP and then her potion
        // slots. A lower slot count does not shrink the belt, which keeps the larger one.
        if (refresh.Stat == hero?.GetHP())
            hero?.RefreshHpView();
        else if (refresh.Stat == hero?.GetStat(EStat.PotionSlots))
            Inventory.PotionBelt.SetCapacity(refresh.Stat.Value);
    }
}
