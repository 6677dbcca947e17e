namespace Teka.TutorialSystem;

/// <summary>The last lesson: three words on the shop that lies ahead. The rest of the dungeon is hers.</summary>
sealed class TutorialStep_06 : TutorialScript
{
    public TutorialStep_06() => On<DungeonScrollEndEvent>("Tutorial_06_01", null,
        Say("Tutorial_06_001", Low, "【ショップマス】では【MH】（Mosselハート）で\n【カード】や【ポーション】、【タリスマン】を\n購入することができます。", (Action)TutorialDatabase.StartTutorial + ShowShop),
        Say("Tutorial_06_002", Low, "また、いらない【カード】をデッキから\n削除することもできます。", ShowShop),
        Say("Tutorial_06_003", Low, "【MH】（Mosselハート）は、\n【エネミー】との戦闘後に入手でき、\n【ダンジョン】から出ると消失します。", ShowShop, TutorialDatabase.EndTutorial));

    static void ShowShop() => Tutorial.HighlightCells<ShopCell>(Look(Right, CellPicture));
}
