/*
 * Runs through three fights, each followed by a loot group that explains one material: ore, then
 * ink, then herb. Every win waits for the last text of the loot before it, so the same two event
 * types can serve all three rounds without being mistaken for one another. After each explanation
 * Release lets her go on, and the last one also ends the lesson.
 */
namespace Teka.TutorialSystem;

/// <summary>The fourth lesson: three fights, and the three kinds of materials that the loot's rules make them drop.</summary>
sealed class TutorialStep_05 : TutorialScript
{
    /// <summary>
    /// Compared with GetName, not with an id, so these must equal the names that the loot shows.
    /// </summary>
    const string Ore = "鉄晶石", Ink = "ヨハネスブルー", Herb = "カミツェレ";

    public TutorialStep_05()
    {
        On<DungeonScrollEndEvent>("Tutorial_05_01", null, LetHerGo("Tutorial_05_001"));
        On<WinCombatEvent>("Tutorial_05_Win_1", "Tutorial_05_001", Won("Tutorial_05_Win_1"));
        On<ShowLootEvent>("Tutorial_05_02", "Tutorial_05_Win_1", IsWon,
            Say("Tutorial_05_002", Low, "戦闘に勝利すると【素材】を\nドロップすることがあります。", Show(Ore)),
            Say("Tutorial_05_003", Low, "【素材】は、\n【ポーション】や【カード】の精製や研究、\n【戦具】の強化で使用します。", Show(Ore)),
            Say("Tutorial_05_004", Low, "今回ドロップしたのは、鉱石素材で、\n主に【戦具】の強化に使用します。", Show(Ore)),
            Say("Tutorial_05_005", Low, "【素材】を獲得するとデッキの中に\n【カード】として追加されます。", Show(Ore)),
            Say("Tutorial_05_006", Low, "【素材】は基本的に戦闘で使用できないため、\nたくさんデッキに加えると戦闘は不利になります。", Show(Ore), Release));
        On<WinCombatEvent>("Tutorial_05_Win_2", "Tutorial_05_006", Won("Tutorial_05_Win_2"));
        On<ShowLootEvent>("Tutorial_05_03", "Tutorial_05_Win_2", IsWon,
            Say("Tutorial_05_007", Low, "今回ドロップしたのはインク素材で、\n主に【カード】の精製や研究に使用します。", Show(Ink), Release));
        On<WinCombatEvent>("Tutorial_05_Win_3", "Tutorial_05_007", Won("Tutorial_05_Win_3"));
        On<ShowLootEvent>("Tutorial_05_04", "Tutorial_05_Win_3", IsWon,
            Say("Tutorial_05_008", Low, "今回ドロップしたのはハーブ素材で、\n主に【ポーション】の精製や研究に使用します。", Show(Herb), (Action)Release + TutorialDatabase.EndTutorial));
    }

    /// <summary>
    /// Returns an action instead of lighting anything itself: the constructor runs before there is
    /// loot, so the search has to wait until the step is shown.
    /// </summary>
    static Action Show(string material) => () => Tutorial.Highlight(Loot(item => item.GetName() == material), Look(Left));

    static void Release()
    {
        Unblock();
        TutorialDatabase.SetEnableMission(true);
    }
}
