/*
 * Builds a lesson as a chain of sequences: each is tied to a game event and most also to the id of
 * the step before, so the fight itself carries the lesson from the map to the loot. The
 * constructor only registers them. Prepare then fixes what the texts rely on: the deck and,
 * through a coroutine, the enemy's life and his one skill. Begin takes controls away with the
 * first text, and End gives them back once a card is chosen. Deck order, enemy life and step ids
 * depend on one another, so a change to one must be checked against the rest.
 */
namespace Teka.TutorialSystem;

/// <summary>The first lesson: the map, the three kinds of cards, mana, block, the end of a turn, and loot. Every press of it is led.</summary>
sealed class TutorialStep_02 : TutorialScript
{
    /// <summary>
    /// These are lookup keys as well as names: the card ids find the models for the deck and are
    /// compared in Named, and the enemy's two are compared in InitEnemy.
    /// </summary>
    const string Slash = "スラッシュ", Guard = "ガード", Ready = "バトルレディー";
    const string Enemy = "ティニールーザー", EnemySkill = "単体攻撃";
    /// <summary>
    /// Must outlast two Slashes, so that the guard is still taught, and be used up by two more
    /// after Ready has raised the attack, or the loot sequence finds no victory.
    /// </summary>
    const int EnemyLife = 18;

    const string AimAtPartner = "【パートナーキャラクター】に\nターゲットが表示されています。\nターゲットをタップしてください。";

    /// <summary>
    /// Drawn from the left, five a turn: first four Slash and a Guard, of which two Slash and the
    /// Guard are played; then Ready, two Slash and two Guard, which the steps from 028 to 037 need.
    /// The eleventh card stays in the pile, so nothing is shuffled in between.
    /// </summary>
    static readonly List<string> deck = [Slash, Slash, Slash, Slash, Guard, Ready, Slash, Slash, Guard, Guard, Slash];

    /// <summary>
    /// The second argument must equal the id of the last step that sets CurrentStepID before it.
    /// With a wrong one the sequence ignores its event, and those chained behind it never get their
    /// turn.
    /// </summary>
    public TutorialStep_02()
    {
        // Being backstage, this leaves CurrentStepID at 002, which the sequence on LoadHandEvent
        // checks. It ends with EarlyTurnStartEvent; were it still running when the hand is loaded,
        // that sequence would be turned away.
        On<CombatStartEvent>("Tutorial_02_CombatDeck_1", null, Backstage<EarlyTurnStartEvent>("Tutorial_02_CombatDeck", () => InitCombatDeck(deck)));
        On<DungeonScrollEndEvent>("Tutorial_02_01", null,
            Say("Tutorial_02_001", Up, "【ダンジョンフロア画面】です。", (Action)Begin + ShowMap),
            Say("Tutorial_02_001_2", Up, "【パートナーキャラクター】がいる【マス】から\n道でつながっている進みたい【マス】をタップすると\n【パートナーキャラクター】が移動します。", ShowMap),
            Walk<BattleCell>("Tutorial_02_002", 1, "現在進めるのは、隣にある【モンスターマス】だけです。\nモンスターマスをタップしてください。"));
        On<LoadHandEvent>("Tutorial_02_02", "Tutorial_02_002",
            Say("Tutorial_02_003", Up, "ターンの始めに【山札】から【手札】に\n通常5枚ドローされます。", ShowDrawPile + (Action)(() => Tutorial.HighlightCards(static _ => true))),
            Say("Tutorial_02_004", Up, "カードの左上にある数字は、\nカードを【プレイ】するのに必要な【マナ】です。\nカードを使用する事をプレイと言います。", ShowCosts),
            Say("Tutorial_02_005", Low, "【マナ】の残量はここに表示され、\n【プレイ】したカードに設定された数値分、減少します。", ShowMana),
            Pick("Tutorial_02_006", Named(Slash), "【オフェンスカード】【スラッシュ】\nのカードを【プレイ】します。\nカードをタップしてください。"),
            PlayOn("Tutorial_02_007", EZone.EnemyZone, "攻撃できる【エネミー】にターゲットが表示されます。\nターゲットをタップしてください。"));
        // Two sequences listen for CleanupEvent, and the last step tells them apart: after 007
        // this one begins, while the next keeps listening until 011_2 has been the last.
        On<CleanupEvent>("Tutorial_02_03", "Tutorial_02_007",
            Say("Tutorial_02_008", Low, "【オフェンスカード】は主に【エネミー】に\nダメージを与える効果があります。", ShowEverybody),
            Say("Tutorial_02_009", Low, "このように【カード】を【プレイ】すると\nカード左上の数値分【マナ】を消費して", ShowMana),
            Say("Tutorial_02_010", Low, "【パートナーキャラクター】が指定した\nターゲットの【エネミー】を攻撃します。", (Action)ShowEverybody + ShowMana),
            Pick("Tutorial_02_011", Named(Slash), "再度【スラッシュ】を【プレイ】してください。\n"),
            PlayOn("Tutorial_02_011_2", EZone.EnemyZone));
        On<CleanupEvent>("Tutorial_02_04", "Tutorial_02_011_2",
            Say("Tutorial_02_012", Up, "【エネミー】のターンでは、\n【エネミー】があらかじめ予定していた行動を行います。", HighlightIntent),
            Say("Tutorial_02_013", Up, "【エネミー】の行動は大きく分けて\n「攻撃」「スキル」の2種類があります。\n今回の行動は「攻撃」です。", HighlightIntent),
            Say("Tutorial_02_014", Low, "【パートナーキャラクター】下部に\nダメージ量の予測が出ています。", ShowLife),
            Pick("Tutorial_02_015", Named(Guard), "【テクニックカード】【ガード】\nのカードをプレイします。\nカードをタップして下さい。"),
            PlayOn("Tutorial_02_016", EZone.HeroZone, AimAtPartner));
        On<GainBlockEvent>("Tutorial_02_05", "Tutorial_02_016",
            Say("Tutorial_02_017", Up, "【テクニックカード】は、【パートナーキャラクター】\nに有用な効果を一時的に与えるカードです。", ShowEverybody),
            Say("Tutorial_02_018", Low, "【パートナーキャラクター】の【ブロック】の値が\n増えました。【ブロック】の数値分、\n【エネミー】の攻撃によるダメージを防ぎます", ShowBlock),
            Say("Tutorial_02_019", Low, "【パートナーキャラ】のダメージ量の予測でも\nダメージを受けないことが確認することができます。", ShowLife),
            Say("Tutorial_02_020", Low, "すべての【マナ】を消費しました。\n他に【プレイ】できるカードが無いので、\nターンを終了します。", ShowMana),
            Until<TurnEndEvent>("Tutorial_02_021", Low,
                "【ターンエンド】をタップしてください。\n＊【ターンエンド】は左上のキャラアイコンを\n<color=#f29a21>ダブルタップ</color>でも可能です。", ShowEndTurn));
        // From here the rounds change without a press of hers, so each text holds the battle with
        // a pause and lets it go when tapped away.
        On<EndEvent<PlayerRound>>("Tutorial_02_06", "Tutorial_02_021",
            Interrupt("Tutorial_02_022", Low, "【プレイ】したカードやターン終了時の【手札】は\n基本的に【捨札】の中に格納され、\n", ShowDiscardPile),
            Interrupt("Tutorial_02_023", Low, "【山札】がすべてなくなると\nシャッフルされて【山札】に移動します。", ShowDrawPile));
        On<StartEvent<EnemyRound>>("Tutorial_02_07", "Tutorial_02_023", Interrupt("Tutorial_02_024", Low, "【エネミー】のターンです。", ShowEverybody));
        // Begins only if the enemy's blow meets her block, which is why InitEnemy leaves him
        // nothing but his attack.
        On<BlockEvent>("Tutorial_02_08", "Tutorial_02_024",
            Interrupt("Tutorial_02_025", Low, "【ガード】の【プレイ】で【ブロック】を\n得たため、ダメージは０でした。", ShowLife),
            Interrupt("Tutorial_02_026", Low, "すべての【エネミー】が行動を終えると\n【プレイヤー】のターンになります。", ShowEverybody),
            Interrupt("Tutorial_02_027", Low, "所持者のターン開始時、\n余った【ブロック】は消え、\n基本的に引き継ぎません。", ShowBlock));
        On<LoadHandEvent>("Tutorial_02_09", "Tutorial_02_027",
            Pick("Tutorial_02_028", Named(Ready), "【アシストカード】【バトルレディー】\nのカードをプレイします。\nカードをタップして下さい。"),
            PlayOn("Tutorial_02_029", EZone.HeroZone, AimAtPartner));
        On<CleanupEvent>("Tutorial_02_10", "Tutorial_02_029",
            Say("Tutorial_02_030", Low, "【アシストカード】は、\n戦闘中永続的に【パートナーキャラクター】に\n有用な効果を与えるカードです。"),
            Say("Tutorial_02_031", Low, "【パートナーキャラクター】の\n【攻撃力】と【防御力】の\n値が増えました。", ShowParameters),
            Say("Tutorial_02_032", Up, "【攻撃力】は【アタックカード】で\n与える【ダメージ】の増減に効果があり、", () => Tutorial.HighlightCards(IsAttack, Tap(Above))),
            Say("Tutorial_02_033", Up, "【防御力】は【テクニックカード】で得る\n【ブロック】に効果があります。", () => Tutorial.HighlightCards(Named(Guard), Tap(Above))),
            Pick("Tutorial_02_034", IsAttack, "【攻撃力】の上昇を利用して、\n【エネミー】にとどめを刺しましょう。"),
            PlayOn("Tutorial_02_035", EZone.EnemyZone),
            Pick("Tutorial_02_036", IsAttack),
            PlayOn("Tutorial_02_037", EZone.EnemyZone));
        // IsWon keeps the sequence from starting while anyone is left in the enemy zone.
        On<ShowLootEvent>("Tutorial_02_11", "Tutorial_02_037", IsWon,
            Say("Tutorial_02_038", Low, "【エネミー】を倒すとアイテムをドロップします。", () => Tutorial.Highlight(Fight?.BattleLoot?.PickableItems.Select(Tutorial.CanvasOf) ?? [])),
            Say("Tutorial_02_039", Low, "まずは、【ポーション】を拾ってみましょう。", () => HighlightPotion(Look(Left))),
            Say("Tutorial_02_040", Low, "【ポーション】は、【テクニックカード】や\n【アシストカード】とは別に様々な効果をもっており、\n拾うときにその効力が読めます。", () => HighlightPotion(Look(Left))),
            TakePotion("Tutorial_02_041", "取らないことも可能です。\nそれでは、「入手する」をタップしてください。"),
            Say("Tutorial_02_042", Up, "【ポーション】は、ポーションスロットに格納され、\n初期は３つまで所持でき、\n自分のターンならいつでも使えます。",
                () => Tutorial.Highlight(Belt?.RootCanvas, Look(Below))),
            Until<ItemTapEvent>("Tutorial_02_043", Low, "それでは次にカードを拾ってみましょう。", HighlightCardPack),
            ChooseCard("Tutorial_02_044", "カードをタップすると3枚の候補が現れ、\n好きなカードをデッキに入れることができます。\n好きなカードをタップしてください。", End));
    }

    static PlayerCharacterView? Heroine => Player.Hero?.RawView as PlayerCharacterView;

    public override void Prepare()
    {
        // Comes first, since it blocks input until the map lies open and starts the watch that
        // breaks off a stuck lesson.
        base.Prepare();
        SetDeck(deck);
        // The model cannot be null here: SetData returns before Init if there is none.
        InGame.GameModel!.LeaveEquipmentBehind();
        GameTick.RunCoroutine(InitEnemy());
    }

    /// <summary>The fight goes by the book: he never guards, and falls to the fourth cut.</summary>
    static IEnumerator<Wait> InitEnemy()
    {
        // A missing zone, an empty one or another fighter in front all give a name that differs,
        // so the loop polls on; once it ends, enemy is not null.
        AiCharacter? enemy;
        while ((enemy = ZoneManager.GetZone(EZone.EnemyZone)?.GetEntities() is [AiCharacter first, ..] ? first : null)?.GetName() != Enemy)
            yield return Wait.Watching;
        enemy!.GetHP()?.OverrideRawValue(EnemyLife);
        // Follows the override so that he is filled up to the new value, and the view is told
        // last.
        enemy.GetHP()?.SetToMax();
        (enemy.RawView as AiCharacterView)?.SetHp(enemy.GetHP());
        enemy.SkillOptions.RemoveAll(static option => option.GetID() != EnemySkill);
        // His intent may have been chosen from the skills just removed, so it is chosen again.
        enemy.RefreshIntent();
    }

    /// <summary>
    /// Runs as the start action of step 001, on the same event that makes the base class unblock
    /// input; the block set here is lifted by ChooseCard in the last step.
    /// </summary>
    static void Begin()
    {
        Block();
        TutorialDatabase.StartTutorial();
        TutorialDatabase.IsDisableKeyword = true;
        TutorialDatabase.SetEnableDetails(false);
    }

    static void End()
    {
        // EndTutorial restores the keywords and buttons but not the detail windows, so they are
        // switched on here.
        TutorialDatabase.SetEnableDetails(true);
        TutorialDatabase.EndTutorial();
    }

    /// <summary>
    /// Called by both of the first steps, because ClearStep hides the tutorial display between
    /// them.
    /// </summary>
    static void ShowMap()
    {
        Tutorial.HighlightCells<IDungeonCell>();
        ShowEverybody();
    }

    static void ShowDrawPile() => Tutorial.Highlight(Tutorial.CanvasOf(Fight?.DrawPile), Look(Right));

    static void ShowDiscardPile() => Tutorial.Highlight(Tutorial.CanvasOf(Fight?.DiscardPile), Look(Left));

    /// <summary>A frame on every cost, a marker only in the middle.</summary>
    static void ShowCosts()
    {
        Tutorial.Highlight(Fight?.EnergyCanvas);
        Tutorial.Highlight(Hand.CardsInView.Select(static card => (card.RawView as CardView)?.CostCanvas), Look(Above));
        // The ranges suit a hand of five, where the middle card has index 2 and keeps its marker;
        // a hand of another size needs other numbers.
        Tutorial.HideTutorialPointerContent(0, 2);
        Tutorial.HideTutorialPointerContent(3, 5);
    }

    static void HighlightIntent() => Tutorial.Highlight((Battle.FindEnemy(0)?.RawView as AiCharacterView)?.IntentCanvas, Look(Left));

    static void ShowLife() => Tutorial.Highlight(Heroine?.HudTransform?.Force<Canvas>(), Look(Above));

    static void ShowBlock() => Tutorial.Highlight(Heroine?.Block?.Force<Canvas>(), Look(Left));

    static void ShowParameters() => Tutorial.Highlight(Heroine?.Parameters?.Force<Canvas>(), Look(Right));

    /// <summary>
    /// Points at both ways the text names; the step waits for TurnEndEvent and does not ask which
    /// was used.
    /// </summary>
    static void ShowEndTurn()
    {
        Tutorial.Highlight(Fight?.EndTurnCanvas, Tap(Above));
        Tutorial.Highlight(Fight?.HeroCanvas, Tap(BelowRight));
    }
}
