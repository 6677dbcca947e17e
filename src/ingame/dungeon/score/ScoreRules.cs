/*
 * Defines what the run's score rewards, as one table built when the class is initialised and
 * shared from then on. Each row goes through the helper for its category, Basic, Bonus or Feat,
 * with FullHand and Streak as short forms for two families of feats; all of them end in New, which
 * wraps the typed functions for ScoreModel. The conditions read the deck, the current battle and
 * the logs at the moment the event arrives, so their answers depend on what those hold just then.
 */
using System.Globalization;

namespace Teka.ScoreSystem;

/// <summary>Every rule by its id. Their order is that of the log, the save and the result.</summary>
static class ScoreRules
{
    /// <summary>
    /// NoMaximum works because Score takes a maximum of 0 or less as no limit. StrongHit is
    /// inclusive: 100 damage counts, 99 does not. FastRounds is exclusive: a fight counts up to
    /// round 3.
    /// </summary>
    const int NoMaximum = -1, StrongHit = 100, FastRounds = 4;

    /// <summary>
    /// New uses the name of a rule as its id, so the names are also the keys of saved scores: a
    /// renamed rule no longer finds its old counts. Two rules with the same name would make
    /// ToDictionary throw.
    /// </summary>
    public static IReadOnlyDictionary<string, Score> Database { get; } = MakeAll().ToDictionary(score => score.GetID());

    /// <summary>
    /// The numbers in a row are its order, its maximum and then its weight or points. A Basic row
    /// rounds count times weight, and halves go to the even number: at 0.5 both 31 and 33 gold give
    /// 16 points. For the defence bonus, 20 cleared cells and 150 damage taken give (200 - 150) x 5
    /// = 250, while 250 damage gives 0 and not a negative sum.
    /// </summary>
    static Score[] MakeAll() =>
    [
        // what she has done and brings home
        Basic("モンスターマス踏破数", "モンスターを倒すマスの踏破数", 100, NoMaximum, () => Dungeon.CountAllCells<BattleCell>(true), 50),
        Basic("リーダーマス踏破数", "リーダーを倒すマスの踏破数", 200, NoMaximum, () => Dungeon.CountAllCells<EliteCell>(true), 300),
        Basic("ボスマス踏破数", "ボス倒すマスの踏破数", 300, NoMaximum, () => Dungeon.CountAllCells<BossCell>(true), 1000),
        Basic("MH所持数", "Mosselハートの所持数", 400, 500, () => PlayerInventory.Gold, 0.5f),
        Basic("素材所持数", "素材カードの所持数", 500, 500, () => CountInDeck(ECardType.Material), 25),
        Basic("ポーション所持数", "ポーションの所持数", 600, 500, () => PlayerInventory.PotionCount, 100),
        Basic("タリスマン所持数", "タリスマンの所持数", 700, 300, () => PlayerInventory.GetRelics()?.Count ?? 0, 10),

        Bonus<DungeonEndEvent>("ディフェンスボーナス", "踏破マス数×10-ダンジョンの全戦闘ダメージ（マイナスだった場合は０）", 800, 2000,
            _ => Dungeon.Instance is { } dungeon ? Math.Max(0, Dungeon.CountAllCells(true) * 10 - dungeon.GetLog().GetDamage(EDamageHistory.Taken)) * 5 : 0),
        Bonus<DungeonEndEvent>("タイムボーナス", "踏破マス数×60-踏破時間（秒）（マイナスだった場合は０）", 900, 3000,
            _ => Player.Instance is { } player ? Math.Max(0, Dungeon.CountAllCells(true) * 90 - (int)player.PlayTime) * 2 : 0),
        Bonus<WinCombatEvent>("１ターンキルボーナス", "１ターンで終わったバトル数", 301, 2000, _ => Turn.GetCurrent() is { Index: > 0 } ? 0 : 100),
        Bonus<DungeonClearEvent>("クリアボーナス", "ダンジョンを踏破", 1000, NoMaximum, _ => (int)MathF.Round(Dungeon.GetDifficultyModifier() * 1000)),

        // feats
        FullHand("思い出", "プレイヤーラウンド開始時に手札がすべてハザードカードだった回数", 1100, ECardType.Curse),
        Feat<ComboUpEvent>("コンボボーナス", "戦闘中3コンボ達成で1、5コンボ達成で10、10コンボ達成で100", 1101, 1000, combo => combo.GetScoreBonus(), _ => true),
        FullHand("トラブル", "プレイヤーラウンド開始時に手札がすべてトラブルカードだった回数", 1200, ECardType.Nuisance),
        FullHand("欲張り", "プレイヤーラウンド開始時に手札がすべて素材カードだった回数", 1300, ECardType.Material),
        Feat<DealDamageEvent>("一撃必殺", "1回のカードのプレイで敵に100ダメージ以上与えた回数", 1400, 300, _ => 100, hit => hit.DamageAmount >= StrongHit, ETriggerDispatcher.Hero),
        Feat<FullBlockEvent>("パリィ＆ブロック", "貫通されずにブロックしたダメージ値", 1500, 300, block => block.DamageAmount, _ => true, ETriggerDispatcher.Hero),
        Feat<EndEvent<EnemyRound>>("堅守堅牢", "敵のターンでブロックしたダメージ量が使用してるキャラクターの最大HP以上", 1600, 500, 100,
            end => Player.Hero?.GetHP() is { } hp && end.Round?.GetLog().GetDamage(EDamageHistory.Blocked) >= hp.MaxValue),
        Feat<CombatEndEvent>("ファントムマスター", "ファントム属性のついたカードがデッキにある状態で、忘却させずに戦闘に勝利した", 1601, 300, 50, CheckPhantomMaster),
        Feat<TurnEndEvent>("戦術眼", "斬/突/打/魔のオフェンスから2種類、アシストとテクニックを5枚をプレイして終えたターン数", 1602, 300, 5, CheckTacticalEyes),
        Feat<EnterCellEvent>("危機察知", "３ライン以上連続でモンスター/リーダーマスを避けた回数", 1603, 100, 10, _ => Floor.AvoidedTypeOfCellContinuously<IEnemyCell>(3)),
        Feat<EnterCellEvent>("連続マス", "踏破したマスと、次のマスが同じ種類だった時の数", 1604, 500, 50, _ => Floor.IsSameTypeOfCellClearedFromCurrent(2)),
        Feat<EndEvent<PlayerRound>>("鬼無双", "1ターン3体以上倒した敵の数", 1700, 300, 20, end => end.Round?.GetLog().CountKills(ECharacterCategory.Any) > 2),
        Feat<ObtainEvent<Card>>("識別眼", "Rのカードをピックした回数", 2700, 300, 10, card => card.GetPickup()?.GetRarity() == ERarity.Rare),
        Feat<ObtainEvent<Card>>("真・識別眼", "SRのカードをピックした回数", 2800, 400, 15, card => card.GetPickup()?.GetRarity() == ERarity.SuperRare),
        Feat<DisposeEvent<Card>>("賢明な節制", "デッキからカードをリムーブした枚数", 3000, 100, 10, _ => true),
        Feat<KillEvent>("はぐれMossel", "モンスターのMosselハート族を倒した回数", 2900, 1000, _ => 100,
            kill => kill.Subject?.GetModelAs<AiCharacterModel>()?.Race == ECharacterRace.MosselHeartChan, ETriggerDispatcher.Hero),

        // The rounds' own logs hear of a card after these rules, so the streak is that before it.
        Streak("疾風連撃", "1ターンでオフェンスカード3連続以上プレイした回数（一枚ごと）", 1450, ECardType.Attack, 2),
        Streak("剣豪", "同一ターン時に２枚以上連続で斬属性のカードをプレイした回数", 2100, ECardType.Attack_Slash, 1),
        Streak("名手", "同一ターン時に２枚以上連続で突属性のカードをプレイした回数", 2200, ECardType.Attack_Pierce, 1),
        Streak("達人", "同一ターン時に２枚以上連続で打属性のカードをプレイした回数", 2300, ECardType.Attack_Blunt, 1),
        Streak("魔導", "同一ターン時に２枚以上連続で魔属性のカードをプレイした回数", 2400, ECardType.Attack_Magic, 1),

        Feat<CombatEndEvent>("九死に一生", "残りHP1でマスを踏破した数", 1800, 500, 100, _ => Player.Hero?.GetHP()?.CurrentValue == 1),
        Feat<CombatEndEvent>("バフマニア", "アシストカードを5回以上プレイした数", 2600, 300, 10,
            _ => Battle.GetCurrent()?.GetLog().CountCards(ECardHistory.Played, new CardMatch(ECardType.Power)) >= 5),
        Feat<WinCombatEvent>("あの思い出を忘れない", "ハザードカードを忘却せずにデッキの中に保持したまま戦闘に勝利した数", 2500, 300, 10, _ => CountInDeck(ECardType.Curse) > 0),
        Feat<WinCombatEvent>("スピードキル", "リーダーマスを3ターン以内に踏破した回数", 3200, 1000, 100, _ => IsFast(ECharacterCategory.Elite)),
        Feat<WinCombatEvent>("ハイスピードキル", "ボスマスを3ターン以内に踏破した回数", 3300, 1000, 250, _ => IsFast(ECharacterCategory.Boss)),
        Feat<WinCombatEvent>("ブロックキル", "リーダーマスをノーダメージで踏破した回数", 3400, 1000, 100, _ => IsUnhurt(ECharacterCategory.Elite)),
        Feat<WinCombatEvent>("ハードブロックキル", "ボスマスをノーダメージで踏破した回数", 3500, 1000, 250, _ => IsUnhurt(ECharacterCategory.Boss)),
    ];

    /// <summary>Counts something at the end, each of it worth the weight.</summary>
    static Score Basic(string name, string description, int order, int maximum, Func<int> count, float weight)
        => New<DungeonEndEvent>(name, description, EScoreCategory.Basic, order, maximum, _ => (int)MathF.Round(count() * weight), ETriggerDispatcher.Any, null,
            () => string.Create(CultureInfo.InvariantCulture, $"{count()}x{weight}"));

    /// <summary>
    /// Has no condition, so each event of the class is a tick. A fight won after its first turn
    /// thus adds a tick and 0 points to the one-turn bonus.
    /// </summary>
    static Score Bonus<T>(string name, string description, int order, int maximum, Func<T, int> points) where T : GameplayEvent
        => New(name, description, EScoreCategory.Basic_Bonus, order, maximum, points, ETriggerDispatcher.Any, null, null);

    /// <summary>
    /// Counts only events that pass both filters: whose narrows them by dispatcher, such as the
    /// hero, and counts looks at the event itself.
    /// </summary>
    static Score Feat<T>(string name, string description, int order, int maximum, Func<T, int> points, Func<T, bool> counts, ETriggerDispatcher whose = ETriggerDispatcher.Any)
        where T : GameplayEvent => New(name, description, EScoreCategory.Technical, order, maximum, points, whose, counts, null);

    /// <summary>
    /// Gives the same points for each event. With 100 points and a maximum of 500, the sixth event
    /// still adds a tick, but the total stays at 500.
    /// </summary>
    static Score Feat<T>(string name, string description, int order, int maximum, int points, Func<T, bool> counts) where T : GameplayEvent
        => Feat(name, description, order, maximum, _ => points, counts);

    static Score FullHand(string name, string description, int order, ECardType type)
    {
        // With fullMatch the whole hand has to be of the type, not just one card in it. The match
        // is built once and serves each hand that is loaded.
        var all = new CardZoneMatch(EZone.Hand, new CardMatch(type), fullMatch: true);
        return Feat<LoadHandEvent>(name, description, order, 500, 50, all.IsMatch);
    }

    /// <summary>
    /// The parameter before is how many matching cards must already have been played in a row. With
    /// 2, the third attack is the first to count, so five attacks in a row give 3 x 5 = 15 points.
    /// This rests on the round's log hearing of a card after the rule; if it heard first, the
    /// second attack would count already.
    /// </summary>
    static Score Streak(string name, string description, int order, ECardType type, int before)
    {
        var same = new CardMatch(type);
        // The streak tells only of earlier cards, so the played card is matched by itself;
        // otherwise a skill after two attacks would count as well.
        return Feat<PlayEvent<Card>>(name, description, order, 500, 5, play => same.IsMatch(play.Playable) && Round.CountCardStreak(ECardHistory.Played, same) >= before);
    }

    /// <summary>
    /// Score&lt;T&gt; listens for T alone, so the casts hold. The base condition is null for these
    /// rules, which leaves the filtering to whose and counts; where counts is null too, ScoreModel
    /// puts in a condition that is always true.
    /// </summary>
    static Score New<T>(string name, string description, EScoreCategory category, int order, int maximum, Func<T, int> points, ETriggerDispatcher whose, Func<T, bool>? counts, Func<string>? details)
        where T : GameplayEvent
        => new Score<T>(new ScoreModel(name, name, description, category, order, gameEvent => points((T)gameEvent), maximum, null, whose,
            counts == null ? null : gameEvent => counts((T)gameEvent), details));

    /// <summary>
    /// Compares for equality, so a card of type Attack_Slash would not count as Attack. Without a
    /// deck the count is 0.
    /// </summary>
    static int CountInDeck(ECardType type) => PlayerInventory.GetCardsInDeck()?.Count(card => card.GetCardType() == type) ?? 0;

    /// <summary>
    /// Without a current battle the type compares as unequal and the answer is false.
    /// </summary>
    static bool IsFast(ECharacterCategory battleType) => Battle.GetCurrent()?.BattleType == battleType && PlayerRound.CurrentCount < FastRounds;

    /// <summary>
    /// Reads the log of the whole battle, so damage taken in an earlier round spoils it too.
    /// </summary>
    static bool IsUnhurt(ECharacterCategory battleType)
        => Battle.GetCurrent() is { } battle && battle.BattleType == battleType && battle.GetLog().GetDamage(EDamageHistory.Taken) < 1;

    /// <summary>The deck holds phantoms, and none of them was lost on the way.</summary>
    static bool CheckPhantomMaster(GameplayEvent gameEvent)
    {
        // The same key is looked for in the deck and among the exiled cards. One phantom in the
        // deck is enough to qualify, and one exiled phantom is enough to fail. A missing hero or
        // deck gives false, because comparing null with false or with 0 does not hold.
        const string Phantom = "ファントム";
        // the piles are gone when the fight ends; its log still knows
        return Player.Hero?.IsDead() == false && ZoneManager.GetZone<CardZone>(EZone.DungeonDeck)?.CountKey(Phantom) > 0
            && !Battle.GetCardLog(ECardHistory.Exiled).Exists(card => card.HasKey(Phantom));
    }

    static bool CheckTacticalEyes(GameplayEvent gameEvent)
    {
        // Fewer than five cards, or no current turn, end the check here, so the tests below have a
        // list to search.
        if (Turn.GetCurrent()?.GetLog().GetCards(ECardHistory.Played) is not { Count: >= 5 } played)
            return false;
        ReadOnlySpan<ECardType> attacks = [ECardType.Attack_Slash, ECardType.Attack_Pierce, ECardType.Attack_Blunt, ECardType.Attack_Magic];
        int kinds = 0;
        // Counts kinds, not cards. Slash, slash, pierce, skill and power make two kinds and pass;
        // three slashes with skill and power make only one and fail.
        foreach (ECardType attack in attacks)
            kinds += IsPlayed(attack) ? 1 : 0;
        return kinds >= 2 && IsPlayed(ECardType.Skill) && IsPlayed(ECardType.Power);

        // Looks for this exact type, so a card counts for one of the four attack kinds at most.
        bool IsPlayed(ECardType type) => played.Exists(card => card.GetCardType() == type);
    }
}
