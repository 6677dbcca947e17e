/*
 * Describes a fight as one kind of encounter: its type, the events at its start and end, and
 * static questions that others ask about the fight in progress. The constructors take the type
 * from an argument, a model or a save, and it stays fixed from then on. CardCleanup is the one
 * piece of state that fights share, and the reset of a run empties it. The questions answer with
 * constants, and StandIn.Act reads several of them each time it is called to choose its next step.
 */
namespace Teka.Encounters;

/// <summary>A fight. How it is set up and how the battlefield is zoomed have a file each.</summary>
partial class Battle : Encounter<Battle, BattleModel, BattleView>
{
    /// <summary>
    /// Static initializers run before this body, so CardCleanup exists already when its Clear is
    /// bound. The delegate holds that very list: if the property ever got a new list, the reset
    /// would go on clearing the old one.
    /// </summary>
    static Battle() => RunScope.OnReset(CardCleanup.Clear);

    public Battle() : this(ECharacterCategory.Normal, null) { }

    /// <summary>
    /// The base constructor runs before BattleType is assigned, so anything it called would still
    /// read the enum's zero value here.
    /// </summary>
    public Battle(ECharacterCategory battleType, IDungeonCell? cell) : base(new BattleModel(ECharacterCategory.Normal), cell) => BattleType = battleType;

    /// <summary>
    /// Takes the type from the model, and a null model counts as Normal.
    /// </summary>
    public Battle(BattleModel? model) : base(model, null) => BattleType = model?.BattleType ?? ECharacterCategory.Normal;

    /// <summary>
    /// The cell comes from Floor.CurrentCell and not from the save, so the floor must stand on the
    /// battle's cell before this runs. Without a save the log is null and the type is None, where a
    /// null model in the constructor above gives Normal.
    /// </summary>
    public Battle(BattleSave? battleSave) : base(new BattleModel(ECharacterCategory.Normal), Floor.CurrentCell, battleSave?.BattleLog)
        => BattleType = battleSave?.BattleType ?? ECharacterCategory.None;

    /// <summary>Played cards that are still on their way to a pile.</summary>
    public static List<Card> CardCleanup { get; } = [];
    public static BattleTempo Tempo => new(1, 1);
    /// <summary>The results are done: the player may leave.</summary>
    public static bool IsAllowLeave => false;
    /// <summary>The last enemy is gone and the cards are being put away.</summary>
    public static bool IsCleanup => false;

    public ECharacterCategory BattleType { get; }
    public EGameResult BattleResult => EGameResult.None;
    /// <summary>Everybody has entered the battle.</summary>
    public bool CharactersReady => false;
    public LootCollection? BattleLoot => null;
    public PlayerView? PlayerView => null;
    public Vector2 Center => default;
    public Canvas? HeroCanvas => null;
    public Canvas? InventoryCanvas => null;
    public Canvas? PotionCanvas => null;
    public Canvas? LootCanvas => null;
    public Canvas? EnergyCanvas => null;
    public Canvas? EndTurnCanvas => null;
    public Canvas? LeaveCanvas => null;
    public List<Canvas> DropItemCanvasList => [];
    public EntitySlideView? EntitySlideView => null;
    public EntityGridView? EntityGridView => null;
    /// <summary>
    /// Builds a new event at each read, so two reads give two objects that both carry this battle.
    /// </summary>
    public override BaseEncounterEvent StartEvent => new CombatStartEvent(this);
    public override BaseEncounterEvent EndEvent => new CombatEndEvent(this);
    /// <summary>
    /// StandIn.Act asks GameState for this same state to tell whether to play the fight or to walk
    /// on.
    /// </summary>
    public override EGameState EncounterState => EGameState.Battling;

    public static void Enter(IDungeonCell? cell, ECharacterCategory battleType) { }

    public static void EndTurn() { }

    /// <summary>
    /// Ends at its first step without handing out a Wait, so whoever runs it goes on at once.
    /// </summary>
    public static IEnumerator<Wait> RessolveTurnEnd() { yield break; }

    public static void TrySuggestEndTurn() { }

    /// <summary>
    /// StandIn.Act plays a card or ends the turn only if this and its other conditions hold
    /// together; one false answer keeps it waiting.
    /// </summary>
    public static bool CanEndTurn() => false;

    public static bool IsEndTurnEnabled() => false;

    public static bool CanSuggestEndTurn() => false;

    public static bool CanSkipPlayerTurn() => false;

    public static void EnableEndTurn() { }

    public static void DisableEndTurn() { }

    public static bool IsBusyStack() => false;

    public static void PreviewCardCost(Card card) { }

    public static void RefreshEnergyOrbs() { }

    public static void ShowConfirmPlay() { }

    public static void HideConfirmPlay() { }

    public static void FreeEnemySlot(AiCharacter? character) { }

    public static void RemoveFromLootable(AiCharacter character) { }

    public static bool IsLastEnemy(AiCharacter enemy) => false;

    public static bool IsEmpty() => true;

    /// <summary>
    /// AiTurn hands this answer to its base as the actor when it is built from saved data, so null
    /// here gives a turn whose Actor and AiActor are null.
    /// </summary>
    public static AiCharacter? FindEnemy(int index) => null;

    public static int GetEnemyIndex(ICharacter? enemy) => -1;

    public static void RemoveCharacter(AiCharacter character, bool avoidCombatEnd = false) { }

    public static IEnumerator<Wait> ShowResults(EGameResult battleResult) { yield break; }

    public static void TryAutoLeave(LootCollection emptyLoot) { }

    public override void ShowView(SceneObject? parent = null) { }

    public override void RefreshView() { }

    public override void HideView() { }

    public override void TrashView() { }

    public override IEnumerator<Wait> Start() { yield break; }

    /// <summary>
    /// The constraint has to be repeated on the override: without it the compiler would read U? as
    /// a nullable value type and find no method to override.
    /// </summary>
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }

    public override IEnumerator<Wait> End() { yield break; }
}
