using System.Text.RegularExpressions;

namespace Teka.TutorialSystem;

/// <summary>The lesson of one dungeon, and the words in which lessons are written. A sequence waits for its event and for the step that came before it.</summary>
abstract partial class TutorialScript
{
    protected const float Up = TutorialDatabase.UpPosition, Low = TutorialDatabase.LowPosition;
    protected const float Above = 0, Left = 90, Below = 180, BelowRight = 225, Right = 270;

    const float BelowThePack = -410;

    /// <summary>No script keeps her waiting for so many seconds.</summary>
    const float LongestWait = 15;

    /// <summary>A cell without the ways that lead on from it.</summary>
    protected const string CellPicture = "picture";

    /// <summary>The button of a piece of loot.</summary>
    protected static readonly PointerOption takeIt = Tap(BelowRight, "getButton");

    public Dictionary<string, TutorialSequence> Sequences { get; } = [];

    protected static Battle? Fight => Battle.GetCurrent();

    /// <summary>The player has been made, and nothing of the dungeon yet. Until its map lies open, she cannot open anything that would lie in a step's way.</summary>
    public virtual void Prepare()
    {
        Block();
        GameEvents.AddEventListener<DungeonScrollEndEvent>(OnMapOpen);
        GameTick.RunCoroutine(Watch());
    }

    // Sequences and steps

    /// <param name="after">The step that must have been the last; none for a sequence that begins the lesson.</param>
    protected void On<T>(string id, string? after, params TutorialStep[] steps) where T : GameplayEvent => On<T>(id, after, static () => true, steps);

    protected void On<T>(string id, string? after, Func<bool> holds, params TutorialStep[] steps) where T : GameplayEvent
        => Sequences.Add(id, new TutorialSequence<T>(steps, new(externalCondition: _ => (after == null || TutorialDatabase.CurrentStepID == after) && holds())));

    /// <summary>A text that a press anywhere takes away.</summary>
    protected static TutorialStep Say(string id, float y, string text, Action? start = null, Action? clear = null)
        => Until<PlayerTapEvent>(id, y, text, start, static _ => !GameState.IsOngoing(EGameState.TalkPart), () =>
        {
            SFX.Play(ESFX.TapMisc);
            clear?.Invoke();
        });

    /// <summary>The same, while the fight stands still.</summary>
    protected static TutorialStep Interrupt(string id, float y, string text, Action start) => Say(id, y, text, start + Pause, Resume);

    /// <summary>A text that stays until something has happened. Words in 【 】 stand out.</summary>
    protected static TutorialStep Until<T>(string id, float y, string text, Action? start = null, Func<T, bool>? holds = null, Action? clear = null) where T : GameplayEvent
        => new TutorialStep<T>(new(new(id, id, Term().Replace(text, "<color=#f29a21>$0</color>")), new(EScreenAnchor.Center, new(TutorialDatabase.XPosition, y)),
            (() => TutorialDatabase.CurrentStepID = id) + start, new(externalCondition: happened => holds?.Invoke((T)happened) != false), clear));

    protected static TutorialStep Await<T>(string id, Action? start = null, Action? clear = null) where T : GameplayEvent => Until<T>(id, 0, "", start, null, clear);

    /// <summary>Work between two steps: it does not count as the last one.</summary>
    protected static TutorialStep Backstage<T>(string id, Action start) where T : GameplayEvent => new TutorialStep<T>(new(new(id, id, ""), onStart: start));

    /// <summary>She is to step on a cell of that kind.</summary>
    protected static TutorialStep Walk<TCell>(string id, int row, string text, Action? start = null, Action? clear = null) where TCell : IDungeonCell
        => Until<EnterCellEvent>(id, Low, text, (() => Tutorial.HighlightCellsInRow<TCell>(row, Tap(Right, CellPicture))) + start, static enter => enter.Cell is TCell, clear);

    /// <summary>She is to lift one of these cards out of her hand.</summary>
    protected static TutorialStep Pick(string id, Predicate<Card> match, string text = "")
        => Until<PreviewPlayableEvent>(id, Up, text, () => Tutorial.HighlightCards(match, Tap(Above)), preview => preview.Playable is Card card && match(card));

    /// <summary>She is to play the lifted card on whoever stands in that zone.</summary>
    protected static TutorialStep PlayOn(string id, EZone zone, string text = "") => Until<ConfirmPlayEvent>(id, Low, text, () =>
    {
        Tutorial.HighlightCharacters(zone, Tap(Right, "targetSelect"));
        Tutorial.Highlight(Tutorial.CanvasOf(Hand.InPreview));
    });

    /// <summary>A fight is won: she keeps her hands off its loot, while the coins pay themselves.</summary>
    protected static TutorialStep Won(string id) => Await<GetLootEvent>(id, () =>
    {
        Block();
        TutorialDatabase.SetEnableMission(false);
    });

    /// <summary>Nothing is said before her first fight, but she cannot give up.</summary>
    protected static TutorialStep LetHerGo(string id) => Await<EnterCellEvent>(id, () =>
    {
        TutorialDatabase.StartTutorial();
        TutorialDatabase.SetEnableMission(true);
    });

    /// <summary>She is to take the potion that has dropped, unless her belt is full.</summary>
    protected static TutorialStep TakePotion(string id, string text = "") => Until<ItemTapEvent>(id, Low, text, () =>
    {
        if (PlayerInventory.GetPotionSpace() > 0)
            HighlightPotion(takeIt);
        else
            Tutorial.Clear();
    });

    /// <summary>She has opened the pack, and leaves it only with a card.</summary>
    protected static TutorialStep ChooseCard(string id, string text, Action clear) => Until<ObtainEvent<Card>>(id, BelowThePack, text, () =>
    {
        Unblock();
        CardPack.CardPackWindow?.ShowClose(false);
    }, null, clear);

    // What steps do

    protected static PointerOption Tap(float from, string? part = null) => new(PointerOption.Types.Tap, from, part);

    protected static PointerOption Look(float from, string? part = null) => new(PointerOption.Types.Look, from, part);

    protected static Predicate<Card> Named(string id) => card => card.GetID() == id;

    protected static bool IsAttack(Card card) => CardUtils.IsAttackCard(card.GetCardType());

    protected static bool IsWon() => ZoneManager.GetZone(EZone.EnemyZone)?.GetSize() is null or 0;

    protected static void Block() => GraphicRaycasterController.SetDisable();

    protected static void Unblock() => GraphicRaycasterController.SetEnable();

    protected static void Pause() => GameState.Start(EGameState.BattlePause);

    protected static void Resume() => GameState.EndOnlyTop(EGameState.BattlePause);

    protected static void ShowEverybody() => Tutorial.HighlightCharacters();

    protected static void ShowMana() => Tutorial.Highlight(Fight?.EnergyCanvas, Look(Above, "medal"));

    protected static Canvas? Loot(Predicate<LootItem> match) => Tutorial.CanvasOf(Fight?.BattleLoot?.PickableItems.Find(match));

    protected static void HighlightPotion(PointerOption option) => Tutorial.Highlight(Loot(static item => item is LootItem<Potion>), option);

    protected static void HighlightCardPack() => Tutorial.Highlight(Loot(static item => item is CardPack), takeIt);

    protected static PotionBeltView? Belt => PlayerInventory.PotionBelt?.GetRawView() as PotionBeltView;

    protected static void SetDeck(List<string> cards) => Player.Deck = new Deck(new DeckModel(cards), TutorialDatabase.Hud?.DeckView);

    /// <summary>Lays the draw pile anew: the first of these is drawn first.</summary>
    protected static void InitCombatDeck(IEnumerable<string> cards)
    {
        if (ZoneManager.GetZone<CardZone>(EZone.CombatDeck) is not { } pile)
            return;
        pile.Clear();
        foreach (CardModel model in cards.Reverse().Select(DatabaseManager.Find<CardModel>).OfType<CardModel>())
        {
            var card = new Card(model);
            card.SetUser(Player.Hero);
            pile.Add(card);
        }
    }

    /// <summary>The rest of the lesson cannot be played: the run is hers.</summary>
    protected static void BreakOff()
    {
        Tutorial.Disable();
        GameState.EndAllOf(EGameState.BattlePause);
        Unblock();
        TutorialDatabase.EndTutorial();
    }

    /// <summary>What she wears may turn a fight in a way that no script foresees, and she could not even give up.</summary>
    static IEnumerator<Wait> Watch()
    {
        for (double lastChance = Clock.Now; Clock.Now - lastChance < LongestWait;)
        {
            yield return Wait.Watching;
            if (!Dungeon.IsReady || Tutorial.Wish.Gesture != EGesture.Wait)
                lastChance = Clock.Now;
        }
        Log.Error($"the lesson cannot go on after {TutorialDatabase.CurrentStepID}");
        BreakOff();
    }

    static void OnMapOpen(DungeonScrollEndEvent opened) => Unblock();

    [GeneratedRegex("【.*?】")]
    private static partial Regex Term();
}
