/*
 * Leads from a fight to the camp, past the other kinds of cells and on to a treasure chest. The
 * constructor chains its groups of steps by event and earlier id, while the helpers look up the
 * current camp or chest anew at each call, so they must be run from a step and not while the
 * script is being built. What a walk blocks is released inside the cell it leads to: at the camp
 * once the deck is open, at the chest with the last step.
 */
namespace Teka.TutorialSystem;

/// <summary>The third lesson: learning at the camp, the other kinds of cells, and a chest.</summary>
sealed class TutorialStep_04 : TutorialScript
{
    public TutorialStep_04()
    {
        On<DungeonScrollEndEvent>("Tutorial_04_01", null, LetHerGo("Tutorial_04_001"));
        On<WinCombatEvent>("Tutorial_04_Win", "Tutorial_04_001", Await<GetLootEvent>("Tutorial_04_Win", () => TutorialDatabase.SetEnableMission(false)));
        On<FloorFadeInCompleteEvent>("Tutorial_04_02", "Tutorial_04_Win",
            Walk<CampCell>("Tutorial_04_002", 2, "【キャンプマス】に移動すると、\n休憩でHPを回復したり、学習でデッキ内の\n【カード】を強化することができます。", () => TutorialDatabase.IsDisableKeyword = true, Block));
        On<CampEnterEvent>("Tutorial_04_03", "Tutorial_04_002",
            Say("Tutorial_04_003", Low, "今回は【学習】で【カード】を強化してみましょう。", () => ShowLearning(Look(Above))),
            Until<ShowUpgradeCardEvent>("Tutorial_04_004", Low, "【学習】による強化は\n有用な効果の数値が大きくなったり、\n必要な【マナコスト】が低くなったりします。", () => ShowLearning(Tap(Right))),
            Await<UpgradeEvent<Card>>("Tutorial_04_005", KeepHerInTheDeck, () => Player.Deck?.SetDisable(false)));
        // The same event also starts the way to the camp; the id of the upgrade step keeps this
        // group back until a card has been improved. Its second text lights two kinds of cells
        // together, without pointers.
        On<FloorFadeInCompleteEvent>("Tutorial_04_04", "Tutorial_04_005",
            Say("Tutorial_04_006", Low, "【トレジャーマス】では宝箱から\n【タリスマン】が1個獲得できます。", Show<TreasureCell>),
            Say("Tutorial_04_007", Up, "その他【ハプニングマス】や【帰還マス】があります。", (Action)(() => Tutorial.HighlightCells<HappeningCell>()) + (() => Tutorial.HighlightCells<RetreatCell>())),
            Say("Tutorial_04_008", Up, "【ハプニングマス】は良いことも悪いことも、\n起こる可能性があるマスです。", Show<HappeningCell>),
            Say("Tutorial_04_009", Up, "【ハプニングマス】でのみ発生するイベントのほか、\nいままで紹介したすべてのマスが\nランダムで発生する可能性があります。", Show<HappeningCell>),
            Say("Tutorial_04_010", Low, "【帰還マス】は【ダンジョン】から、\n途中で帰還できるマスです。", Show<RetreatCell>),
            Say("Tutorial_04_011", Low, "【HP】が残り少なく、【ダンジョン】で、\n生き残れそうもないときに帰還するときに使います。", Show<RetreatCell>),
            Walk<TreasureCell>("Tutorial_04_012", 3, "今回は【トレジャーマス】に進みます。", null, Block));
        // Unblock answers the Block of the walk to this cell and runs before the lesson is ended.
        On<TreasureEnterEvent>("Tutorial_04_05", "Tutorial_04_012",
            Until<TreasureOpenEvent>("Tutorial_04_013", Low, "宝箱をタップすると【タリスマン】が出てきます。", () => Tutorial.Highlight(Chest?.TreasureCanvas, Tap(Right))),
            Until<ItemTapEvent>("Tutorial_04_014", Low, "「入手する」をタップすると獲得できます。", () => Tutorial.Highlight(Chest?.ItemIconCanvas, takeIt), null,
                (Action)Unblock + TutorialDatabase.EndTutorial));
    }

    static TreasureView? Chest => Treasure.GetCurrent()?.RawView as TreasureView;

    static void Show<TCell>() where TCell : IDungeonCell => Tutorial.HighlightCells<TCell>(Look(Right, CellPicture));

    static void ShowLearning(PointerOption option) => Tutorial.Highlight((Camp.GetCurrent()?.RawView as CampView)?.UpgradeCanvas, option);

    /// <summary>She may choose any card, but one it must be.</summary>
    static void KeepHerInTheDeck()
    {
        // Holds until the upgrade, when the last callback of the waiting step calls
        // SetDisable(false).
        Player.Deck?.SetDisable(true);
        GameTick.RunCoroutine(DisableInspectorReturn());

        static IEnumerator<Wait> DisableInspectorReturn()
        {
            // The rest runs only when the routine is resumed, after the caller has gone on. The
            // return is switched off before Unblock, so there is no moment at which she could
            // leave without choosing.
            yield return default;
            EntityInspector.EnableReturn(false);
            Unblock();
        }
    }
}
