/*
 * Carries a lesson from the equipment, through a free fight and its loot, to a leader beaten with
 * that loot. The constructor registers groups of steps; each names the event that starts it and,
 * but for the first, the id of an earlier step, so the ids form a chain that breaks if one is
 * renamed alone. The small methods below are the callbacks that light up what a text speaks of.
 * The potion and card of the first loot are found again in the second fight through the two
 * constants.
 */
namespace Teka.TutorialSystem;

/// <summary>The second lesson: a fight of her own, what its loot is good for, and a leader against whom she uses it. The loot's rules see to that potion and that card.</summary>
sealed class TutorialStep_03 : TutorialScript
{
    /// <summary>
    /// Both are compared with what GetID returns, so they must match the ids of the looted potion
    /// and card to the letter.
    /// </summary>
    const string Ready = "バトルレディー+", ManaPotion = "マナ薬";

    public TutorialStep_03()
    {
        On<DungeonScrollEndEvent>("Tutorial_03_01", null,
            Say("Tutorial_03_001", Low, "持ち込んだ【戦具】の効果は\n戦闘中いつでも確認できます。", ShowEquipment, () => TutorialDatabase.Hud?.CloseDungeonHUD()),
            Walk<BattleCell>("Tutorial_03_002", 1, "【モンスターマス】をタップして、\n今度は自由に戦闘してみましょう。", null, () => TutorialDatabase.SetEnableMission(true)));
        On<WinCombatEvent>("Tutorial_03_Win", "Tutorial_03_002", Won("Tutorial_03_Win"));
        // Loot is shown twice in this lesson, and the id in the second argument tells this group
        // from the one after the leader. Its last step takes the dispose button from the potion,
        // which the next fight needs.
        On<ShowLootEvent>("Tutorial_03_02", "Tutorial_03_Win", IsWon,
            Say("Tutorial_03_003", Low, "獲得した【ポーション】や【カード】は、\n次の戦闘で使用できます。", () => TutorialDatabase.IsDisableKeyword = true),
            Say("Tutorial_03_004", Low, "【ポーション】は1回使うとなくなります。"),
            Say("Tutorial_03_005", Low, "【カード】はデッキに追加され、\n繰り返し使用することができます。"),
            Say("Tutorial_03_006", Low, "どちらも【ダンジョン】を出るとなくなりますが、\n手に入れた【カード】は【発掘】したことになり、\nアイテム研究ができるようになります。"),
            TakePotion("Tutorial_03_007"),
            Await<ItemTapEvent>("Tutorial_03_010", HighlightCardPack),
            ChooseCard("Tutorial_03_011", "", () => Bottle?.SetEnableDisposeButton(false)));
        On<LeaveCellEvent>("Tutorial_03_03", "Tutorial_03_011",
            Say("Tutorial_03_012", Up, "【エネミー】のなかには、\n【リーダー】と呼ばれる強い【モンスター】がいます。", ShowLeader),
            Say("Tutorial_03_013", Up, "また、【ダンジョン】の奥深くには、【リーダー】より\nはるかに強力な【ボス】も存在します。", ShowLeader),
            Walk<EliteCell>("Tutorial_03_014", 2, "【リーダーマス】に移動すると\n【リーダー】との戦闘を開始します。", () => TutorialDatabase.SetEnableDetails(false), Block));
        // Two groups hang on this id: the one that arranges the deck and the one that begins at
        // the loaded hand.
        On<EnterBattleEvent>("Tutorial_03_EnterBattle", "Tutorial_03_014", Await<EnterBattleEvent>("Tutorial_03_EnterBattle"));
        On<CombatStartEvent>("Tutorial_03_CombatDeck", "Tutorial_03_EnterBattle", Backstage<EarlyTurnStartEvent>("Tutorial_03_CombatDeck", PutNewCardOnTop));
        // The filter lets only the details of a Potion end the second step, so looking at a card
        // does not. The third gives the dispose button back.
        On<LoadHandEvent>("Tutorial_03_04", "Tutorial_03_EnterBattle",
            Until<ShowPotionBeltEvent>("Tutorial_03_015", Up, "【リーダーマス】の【エネミー】は強力です。\n先ほど獲得した【ポーション】を使用しましょう。", ShowBelt),
            Until<ShowDetailsEvent>("Tutorial_03_016", 0, "", ShowBottle, static shown => shown.Entity is Potion),
            Await<PlayEvent<Potion>>("Tutorial_03_017", () => Tutorial.Highlight(Bottle?.Canvas, Tap(BelowRight, "useButton")), () => Bottle?.SetEnableDisposeButton(true)));
        // Joined delegates run in order, so the belt closes before the mana is lit. The cast is
        // needed because bare method names cannot be added.
        On<ConsumeEvent<Potion>>("Tutorial_03_05", "Tutorial_03_017",
            Say("Tutorial_03_019", Low, "【ポーション】の効果で【マナ】が2増えました。", (Action)PlayerInventory.ClosePotions + ShowMana),
            Pick("Tutorial_03_020", Named(Ready), "先ほど獲得した【カード】も使用しましょう。"),
            PlayOn("Tutorial_03_021", EZone.HeroZone));
        On<PlayEvent<Card>>("Tutorial_03_06", "Tutorial_03_021",
            Say("Tutorial_03_022", Up, "【カード】の効果で【攻撃力】が2増えました。", ShowEverybody),
            Say("Tutorial_03_024", Up, "【オフェンスカード】で攻撃して止めを刺しましょう。", ShowEverybody, LetHerFight));
        On<WinCombatEvent>("Tutorial_03_Win_2", "Tutorial_03_024", Won("Tutorial_03_Win_2"));
        On<ShowLootEvent>("Tutorial_03_07", "Tutorial_03_Win_2", IsWon,
            Say("Tutorial_03_025", Low, "【リーダーマス】で勝利すると\n【タリスマン】が入手できます。", HighlightTalisman),
            Say("Tutorial_03_026", Low, "【タリスマン】は【ダンジョン】で獲得できる装備で、\n【戦具】のように【ダンジョン】の中で、\n常に効果を発揮します。", HighlightTalisman),
            Say("Tutorial_03_027", Low, "【タリスマン】は【ダンジョン】から出ると\n消失します。", HighlightTalisman, (Action)Unblock + TutorialDatabase.EndTutorial));
    }

    /// <summary>The potion that she has found, on her belt.</summary>
    static PotionView? Bottle => PlayerInventory.GetPotions().Find(static potion => potion.GetID() == ManaPotion)?.RawView as PotionView;

    static void ShowEquipment()
    {
        TutorialDatabase.StartTutorial();
        TutorialDatabase.Hud?.ToggleDungeonHUD();
        Tutorial.Highlight(TutorialDatabase.Hud?.EquipmentCanvas, Look(Left));
    }

    static void ShowLeader() => Tutorial.HighlightCells<EliteCell>();

    /// <summary>
    /// False sorts before true, so the wanted card comes last and Reverse brings it to the front:
    /// A, Ready, B becomes A, B, Ready and then Ready, B, A. A deck must exist, or this throws.
    /// </summary>
    static void PutNewCardOnTop() => InitCombatDeck([.. Player.Deck!.GetEntities().Select(static card => card.GetID()).OrderBy(static id => id == Ready).Reverse()]);

    static void ShowBelt()
    {
        // Who came with a full belt had to leave it lying.
        if (Bottle is { } bottle)
            Tutorial.Highlight(Belt?.RootCanvas, Tap(BelowRight, bottle.Object.GetAbove<PotionSlot>()?.Object.Name));
        else
            BreakOff();
    }

    static void ShowBottle()
    {
        // The belt is lifted without a pointer, so that the one hand points at the bottle.
        Tutorial.Highlight(Belt?.RootCanvas);
        Tutorial.Highlight(Bottle?.ViewCanvas, Tap(BelowRight));
    }

    /// <summary>
    /// Takes back what the walk to the leader set: details switched off, and the block.
    /// </summary>
    static void LetHerFight()
    {
        TutorialDatabase.SetEnableDetails(true);
        Unblock();
    }

    static void HighlightTalisman() => Tutorial.Highlight(Loot(static item => item is LootItem<Relic> and not RelicPack), Look(Left));
}
