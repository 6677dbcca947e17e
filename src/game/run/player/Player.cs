/*
 * Describes who plays a run and gives the rest of the game one static place to ask about it.
 * PlayerModel carries the name, the hero and an optional deck; Player is the entity built on it
 * and shown by a PlayerView. Deck is static and shared, so it lasts until RunScope resets it.
 * Methods that return IEnumerator<Wait> are routines: calling one runs nothing until the routine
 * is started or waited for.
 */
namespace Teka;

/// <summary>
/// The name goes to the base twice, as id and as display name, so two models with the same name
/// also share an id.
/// </summary>
class PlayerModel(string name, EHero hero, DeckModel? deck) : EntityModel(name, name)
{
    public PlayerModel(string name, EHero hero, List<string> cards) : this(name, hero, new DeckModel(cards)) { }

    public EHero Hero { get; } = hero;
    public DeckModel? Deck { get; } = deck;
}

/// <summary>Who plays this run: the heroine, the deck, the things carried and the HUD that shows them.</summary>
class Player : Entity<PlayerModel, PlayerView>
{
    /// <summary>
    /// Runs once, before the first use of the class, and ties the static deck to the run: without
    /// the reset the next run would find the old deck.
    /// </summary>
    static Player() => RunScope.OnReset(() => Deck = null);

    public Player(PlayerModel? model) : base(model) { }

    /// <summary>None between two runs.</summary>
    public static Player? Instance => null;
    public static PlayerCharacter? Hero => null;
    /// <summary>The deck of the run, made from the player's model when first asked for.</summary>
    public static Deck? Deck { get; set; }

    public PlayerCharacter? Character => Hero;
    public string PlayerName => GetName();
    public float PlayTime { get; set; }
    /// <summary>
    /// Made anew at each read, so two reads need not give the same object; do not compare them by
    /// reference.
    /// </summary>
    public Inventory Inventory => new(this);
    public GameplayRestrictions Restrictions => new(this);
    public SceneObject? AvatarTransform => null;

    public static CardPileView? GetDrawPileView() => null;

    public static bool CanPay(int amount) => false;

    public static bool TryPay(int amount) => false;

    public static void BeginGame(PlayerModel model) { }

    public static IEnumerator<Wait> ContinueGame(GameSave? gameSave) { yield break; }

    public static IEnumerator<Wait> LoadHeroStats(GameSave? gameSave) { yield break; }

    public static IEnumerator<Wait> LoadHeroPermanents<T>(List<T> permanents) where T : class, IPermanent { yield break; }

    public static IEnumerator<Wait> WinGame() { yield break; }

    public static IEnumerator<Wait> LoseGame() { yield break; }

    public static IEnumerator<Wait> EscapeDungeon() { yield break; }

    public static void LeaveGame() { }

    public static void PauseTimer() { }

    public static void ResumeTimer() { }

    public static void PauseTimerFor(float seconds) { }

    public static IEnumerator<Wait> ScheduleTimerPause(float seconds) { yield break; }

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    protected override void OnHideView() { }

    public void ToggleDungeonHUD() { }

    public void Cleanup() { }

    public IEnumerator<Wait> TickTimer() { yield break; }

    /// <summary>Of everything the heroine wears.</summary>
    public List<Enchant> GetEnchants() => [];
}
