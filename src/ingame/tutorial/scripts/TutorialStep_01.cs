namespace Teka.TutorialSystem;

/// <summary>The opening battle. Nothing is explained: two rounds play themselves, press by press, until the monster's blow leads into the story.</summary>
sealed class TutorialStep_01 : TutorialScript
{
    public const string FirstStep = "Tutorial_01_EnterBattle", Story = "main01_opening01";

    const int CardsPerRound = 5;

    /// <summary>Seconds after a card in which a press does not count yet.</summary>
    const float Breath = 0.7f;

    static readonly List<string> deck =
    [
        "スラッシュ+", "ダブルスラッシュ+", "クアッドスラッシュ+", "フルパワー+", "マイティガード+",
        "バトルレディー+", "オフェンスチャンス+", "ボディブレイク+", "フルパワー+", "デッドリーブレード+", "スピニング+",
    ];

    readonly TutorialBalloon balloon = new();
    readonly TutorialCursor cursor = new();
    Routine? playerSequence;

    public TutorialStep_01()
    {
        On<EnterBattleEvent>("Tutorial_01_EnterBattle", null, Await<EnterBattleEvent>(FirstStep, Begin));
        On<CombatStartEvent>("Tutorial_01_CombatDeck", null, Backstage<EarlyTurnStartEvent>("Tutorial_01_CombatDeck", () => InitCombatDeck(deck)));
        On<LoadHandEvent>("Tutorial_01", null,
            Await<HideBalloonEvent>("Tutorial_01_001", () => balloon.Show(new(-420, -294), "？？？", "くっ・・・戦うしか無いって事なの！？"), PlayRound));
        On<StartEvent<EnemyRound>>("Tutorial_02", "Tutorial_01_001",
            Await<HideBalloonEvent>("Tutorial_01_002", (Action)Pause + (() => balloon.Show(new(500, -160), "？？？？？", "<color=#ff0000ff>グルルルル・・・がぁっ！！！</color>")), Resume));
        On<LoadHandEvent>("Tutorial_03", "Tutorial_01_002", Await<CompleteAutoPlayerRound>("Tutorial_01_003", PlayRound));
        On<DealDamageEvent>("Tutorial_04", "Tutorial_01_003", () => playerSequence == null, Await<LoseHpEvent>("Tutorial_01_004", null, TellStory));
    }

    /// <summary>Passes the map by: the run opens on its boss, and stands still there until <see cref="TutorialDatabase.IsPauseInGame"/> is cleared.</summary>
    public static IEnumerator<Wait> EnterBattle()
    {
        while (Floor.GetCurrent() == null || Floor.CurrentCell == null)
            yield return default;
        Floor.GetCurrent()!.Map.SelectMany(static column => column).OfType<BossCell>().Last().EnterSequence();
        TutorialDatabase.IsPauseInGame = true;
        while (TutorialDatabase.CurrentStepID != FirstStep)
            yield return default;
    }

    /// <summary>She only ever presses on: nothing on the stage takes a press.</summary>
    public override void Prepare()
    {
        Block();
        SetDeck(deck);
        // Her mana pays for a whole round, whatever its cards cost.
        int dearest = deck.Select(id => new Card(DatabaseManager.Find<CardModel>(id)).Cost?.Value ?? 0).Chunk(CardsPerRound).Max(round => round.Sum());
        Player.Hero?.Energy?.OverrideRawValue(dearest);
    }

    static void Begin()
    {
        TutorialDatabase.StartTutorial();
        Home.Current.TrackEvent("tutorial", "tutorial_1stbattle_start");
    }

    void PlayRound() => playerSequence = GameTick.RunCoroutine(PlayerSequence());

    IEnumerator<Wait> PlayerSequence()
    {
        for (int played = 1; Hand.CardsInView is [var card, ..]; played++)
        {
            var shown = new TutorialEventTrigger<PreviewPlayableEvent>();
            card.OnTap(new(null, null));
            yield return shown.Raised;
            yield return Play(card);
            if (played == CardsPerRound)
                break;
            cursor.ShowView();
            yield return Breath;
            yield return new TutorialEventTrigger<PlayerTapEvent>().Raised;
            cursor.TrashView();
        }
        Battle.EndTurn();
        playerSequence = null;
        GameEvents.RaiseEvent(new CompleteAutoPlayerRound());
    }

    static Wait Play(Card card)
    {
        if (!IsAttack(card))
        {
            var played = new TutorialEventTrigger<PlayEvent<Card>>();
            card.AttemptPlay();
            return played.Raised;
        }
        var hit = new TutorialEventTrigger<TakeDamageEvent>();
        Battle.FindEnemy(0)?.OnTap(new(null, null));
        return hit.Raised;
    }

    static void TellStory()
    {
        Pause();
        CoroutineHandler.StartStaticCoroutine(Home.Current.TellOpeningStory(Story, OnCompleteScenario));
    }

    /// <summary>The end of a run waits for what the pause holds back.</summary>
    static void OnCompleteScenario()
    {
        GameState.EndAllOf(EGameState.BattlePause);
        TutorialDatabase.EndTutorial();
    }
}
