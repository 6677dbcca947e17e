namespace Teka.Encounters;

/// <summary>
/// A fight, from the moment the cell is entered to the moment the map comes back. How it is set up, how it ends, the end of a turn
/// and the zoom have a file each. The static members speak for the current battle and do nothing without one.
/// </summary>
partial class Battle : Encounter<Battle, BattleModel, BattleView>
{
    static readonly BattleTempo defaultTempo = new(1, 1);

    static Battle() => RunScope.OnReset(() =>
    {
        CardCleanup.Clear();
        Chosen = null;
        IsAllowLeave = isEndingPlayerRound = false;
    });

    /// <summary>Still holds cards and characters.</summary>
    bool isDirty = true;

    public Battle() : this(ECharacterCategory.Normal, null) { }

    public Battle(ECharacterCategory battleType, IDungeonCell? cell) : base(new BattleModel(ECharacterCategory.Normal), cell) => BattleType = battleType;

    public Battle(BattleModel? model) : base(model, null) => BattleType = model?.BattleType ?? ECharacterCategory.Normal;

    public Battle(BattleSave? battleSave) : base(new BattleModel(ECharacterCategory.Normal), Floor.CurrentCell, battleSave?.BattleLog)
        => BattleType = battleSave?.BattleType ?? ECharacterCategory.None;

    /// <summary>Played cards that are still on their way to a pile.</summary>
    public static List<Card> CardCleanup { get; } = [];
    public static BattleTempo Tempo => (GetCurrent()?.GetRawView() as BattleView)?.Tempo ?? defaultTempo;
    /// <summary>The results are done: the player may leave.</summary>
    public static bool IsAllowLeave { get; private set; }
    /// <summary>The last enemy is gone and the cards are being put away.</summary>
    public static bool IsCleanup => GetCurrent()?.isCleanup ?? false;

    public ECharacterCategory BattleType { get; }
    public EGameResult BattleResult { get; private set; }
    public LootCollection? BattleLoot { get; private set; }
    public PlayerView? PlayerView { get; private set; }
    public Vector2 Center => Shared?.Object.Position ?? default;
    public Canvas? HeroCanvas => FetchPlayerView()?.HeroCanvas;
    public Canvas? InventoryCanvas => FetchPlayerView()?.InventoryCanvas;
    public Canvas? PotionCanvas => FetchPlayerView()?.PotionCanvas;
    public Canvas? LootCanvas => Screen?.LootCanvas;
    public Canvas? EnergyCanvas => Screen?.EnergyCanvas;
    public Canvas? EndTurnCanvas => Screen?.EndTurnCanvas;
    public Canvas? LeaveCanvas => Screen?.LeaveCanvas;
    public List<Canvas>? DropItemCanvasList => Screen?.DropItemCanvasList;
    public EntitySlideView? EntitySlideView => Screen?.EntitySlideView;
    public EntityGridView? EntityGridView => Screen?.EntityGridView;
    public override BaseEncounterEvent StartEvent => new CombatStartEvent(this);
    public override BaseEncounterEvent EndEvent => new CombatEndEvent(this);
    public override EGameState EncounterState => EGameState.Battling;
    /// <summary>It rests for instants only: as it is entered, before the enemies act, and before the loot drops.</summary>
    public override bool IsAtRest => false;

    /// <summary>The view that all battles share, where it is on screen.</summary>
    static BattleView? Shared => Instance.GetView() as BattleView;

    BattleView? Screen => GetView() as BattleView;

    public static void Enter(IDungeonCell? cell, ECharacterCategory battleType)
    {
        var battle = new Battle(battleType, cell);
        Starting = battle;
        GameSave.Checkpoint();
        GameTick.RunCoroutine(battle.ResolveStart());
    }

    /// <summary>The run was saved as she stepped on the cell.</summary>
    public static void EnterAgain(ECharacterCategory battleType)
    {
        CellNavigator.Enter(Floor.CurrentCell);
        Enter(Floor.CurrentCell, battleType);
    }

    public static void PreviewCardCost(Card card) => Shared?.PreviewEnergyCost(card);

    public static void RefreshEnergyOrbs() => Shared?.RefreshEnergy();

    public static void ShowConfirmPlay()
    {
        if (GameState.IsOngoing(EGameState.Battling))
            GetCurrent()?.Screen?.ShowConfirmPlay();
    }

    public static void HideConfirmPlay()
    {
        if (GameState.IsOngoing(EGameState.Battling))
            GetCurrent()?.Screen?.HideConfirmPlay();
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (Screen is not { } view)
            return;
        view.SetEnergy(0);
        DiscardPile.RefreshView();
        ExilePile.RefreshView();
    }

    public override void RefreshView()
    {
        if (GetRawView() is not BattleView view)
            return;
        view.SetBackgroundImage(Dungeon.GetBackgroundImage(BattleType == ECharacterCategory.Boss ? EBackgroundType.BossBackground : EBackgroundType.BattleBackground));
        view.ShowHomebar(false);
    }

    public override IEnumerator<Wait> Start()
    {
        BattleResult = EGameResult.None;
        if (GameState.IsOngoing(EGameState.BattleResults))
            GameState.End(EGameState.BattleResults);
        BattleEvents.RaiseStart(this);
        GameState.Start(EGameState.Battling);
        PlayerHUD.ShowHp(false);
        Combo.Enable();
        CardCleanup.Clear();
        yield return Wait.For(FadeIn());
        yield return Wait.For(SetupBattle(null));
        yield return GameTick.wait500ms;
        yield return Wait.For(WaitForAnimation("Start"));
        yield return GameTick.wait500ms;
        yield return Wait.For(GameAnimation.WaitFor(GetRawView(), ETweenTrigger.OnStart));
        if (InGame.GameModel is { IsForceTutorial: true })
            while (TutorialDatabase.IsPauseInGame)
                yield return default;
        if (EnemyGroup.IsEmpty())
            GameTick.RunCoroutine(ShowResults(EGameResult.PlayerWin));
        else
            StartRoundCycle();
    }

    /// <summary>Takes a saved battle up again, in the round in which it stopped.</summary>
    public override IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class
    {
        if (sectionSave is not BattleSave battleSave)
            yield break;
        yield return Wait.For(Floor.FadeOut());
        PlayerHUD.ShowHp(false);
        IsLeaving = false;
        SetAsCurrent();
        GameState.Start(EGameState.Battling);
        CardCleanup.Clear();
        yield return Wait.For(SetupBattle(battleSave));
        Combo.Enable();
        yield return Wait.For(FadeIn());
        if (gameSave?.EncounterSave?.Background is { } background)
            Screen?.SetBackgroundImage(background);
        if (IsEmpty())
        {
            // it was won already: the results come next
            Round.Recall(battleSave.RoundSave);
            Turn.Recall(battleSave.TurnSave);
            yield break;
        }
        yield return Wait.For(Round.ContinueGame(gameSave));
        Screen?.RefreshEnergy();
    }

    void StartRoundCycle()
    {
        Listen<StartEvent<PlayerRound>>(OnFirstPlayerRound);
        Listen<StartEvent<EnemyRound>>(OnFirstEnemyRound);
        Round.Reset();
        Round.StartNext();
    }

    void OnFirstPlayerRound(StartEvent<PlayerRound> start) => OnFirstRound();

    void OnFirstEnemyRound(StartEvent<EnemyRound> start) => OnFirstRound();

    void OnFirstRound()
    {
        StopListening<StartEvent<PlayerRound>>(OnFirstPlayerRound);
        StopListening<StartEvent<EnemyRound>>(OnFirstEnemyRound);
        GameEvents.RaiseEvent(StartEvent);
        Starting = null;
    }

    void OnEnergyChange(RefreshStatEvent refresh)
    {
        if (refresh.Stat == Player.Hero?.Energy)
            Screen?.RefreshEnergy();
    }

    // the heroine's turn switches the button on
    void OnRoundStart(StartEvent<PlayerRound> start) => Screen?.DisableEndTurn();

    void OnRoundEnd(EndEvent<PlayerRound> end) => Screen?.DisableEndTurn();

    PlayerView? FetchPlayerView() => PlayerView ??= Player.Instance?.GetViewAs<PlayerView>();
}
