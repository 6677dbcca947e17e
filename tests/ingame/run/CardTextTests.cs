/*
 * Checks cards against a table of scripts and expected changes, using the fight and the step
 * language of the base class. A row of Cases goes through Begin and Follow, and the text that
 * comes back must equal the expected one. Cards that roll their numbers cannot have such a row;
 * they are named in lots and checked against bounds instead. A further test compares the table and
 * lots with the card database, so a new card without a row is noticed. The last test leaves the
 * prepared fight aside and looks at the opening hand of a large deck.
 */
namespace Tests.Run;

/// <summary>Every card of the game is played, and does what its text says.</summary>
public class CardTextTests : CardBench
{
    /// <summary>Cards whose numbers are left to chance.</summary>
    static readonly string[] lots = ["さいころ", "紙ふぶき"];

    /// <summary>Steps, and all that they change. A card's id plays a new one; the other steps stand in <see cref="CardBench"/>.</summary>
    public static TheoryData<string, string> Cases { get; } = new()
    {
        // アヴレル
        { "ダブルスラッシュ", "foe hp -8, mana -1" },
        { "クアッドスラッシュ", "foe hp -16, mana -2" },
        { "スピニング", "foe hp -7, other hp -7, mana -1" },
        { "スラッシュ | 五月雨斬り", "foe hp -8, mana -1" },
        { "とび蹴り とび蹴り", "foe hp -14, mana -2, hand +1" },
        { "砥石 | スラッシュ スラッシュ", "foe hp -12, mana -2, hand +1" },
        { "CombatDeck:スラッシュ CombatDeck:ガード オフェンスチャンス again:スラッシュ", "foe hp -6, mana -1" },
        { "最後の一太刀", "foe hp -72, mana -9" },
        { "小手調べ", "foe hp -4" },
        { "小手調べ+", "foe hp -5, hand +1, learnt +1" },
        { "返す刀 返す刀 返す刀", "foe hp -21, mana -2" },
        { "スラッシュ | 受け流し", "foe hp -4, block +6, mana -1" },
        { "とどめ", "foe hp -9, mana -1" },
        { "foe=9 | とどめ", "foe hp -9, mana +1" },
        { "foe:block=20 | かぶと割り", "foe hp -8, foe block -20, mana -1" },
        { "スラッシュ スラッシュ | 大見得", "foe hp -18, mana -2" },
        { "手拍子 | スラッシュ スラッシュ スラッシュ", "foe hp -19, strength +1, mana -3" },
        { "ガード クアッドスラッシュ スラッシュ | 燕返し", "foe hp -16, mana -1, exiled +1" },
        { "マッチ一本", "foe hp -2, foe 燃焼 +2" },
        { "ふりまわす灯り", "foe hp -4, foe 燃焼 +3, mana -1" },
        { "foe:燃焼=1 | もらい火", "foe hp -10, foe 燃焼 +2, mana -1" },
        { "火の輪", "foe 燃焼 +1, other 燃焼 +1, block +6, mana -1" },
        { "燃える剣 | スラッシュ", "foe hp -6, foe 燃焼 +2, other 燃焼 +2, mana -1" },
        { "foe:燃焼=5 | 燃える手紙", "foe 燃焼 +5, mana -1, exiled +1" },
        { "火の粉", "foe hp -3, foe 燃焼 +2, other hp -3, other 燃焼 +2, mana -1" },
        { "油をそそぐ", "foe 燃焼 +6, mana -1" },
        { "油をそそぐ+", "foe 燃焼 +5, other 燃焼 +5, mana -1, learnt +1" },
        { "焼きいも foe:燃焼=1 焼きいも", "foe 燃焼 +1, block +15, mana -2" },
        { "foe:燃焼=1 | あぶり出し", "foe 脆弱 +2" },
        { "foe:燃焼=1 | 線香花火", "foe hp -5, foe 燃焼 +5, mana -1" },
        { "種火 foe:燃焼=1 | end", "foe hp -4, foe 燃焼 +2, mana +1" },
        { "火鼠の衣 | blow", "foe 燃焼 +3, hp -2, block -8" },
        { "火鼠の衣 end | blow", "hp -10" },
        { "mana=2 | 打ち上げ花火", "foe hp -10, foe 燃焼 +6, other hp -10, other 燃焼 +6, mana -2" },
        { "不死鳥の舞", "foe hp -9, foe 燃焼 +3, other hp -9, other 燃焼 +3, hp +3, mana -2, exiled +1" },
        { "つま先の連撃", "foe hp -3" },
        { "捨て身", "hp -3, mana +2, exiled +1" },
        { "デッドリーブレード hp=50 デッドリーブレード", "foe hp -36, hp -10, mana -4" },
        { "火事場の勇気 | blow 気合い", "hp -12, strength +2, hand +2" },
        { "灯火の歌", "hp +6, mana -1, hand +1, exiled +1" },
        { "マイティガード", "block +12, mana -2" },
        { "フルパワー スラッシュ end スラッシュ", "foe hp -18, mana -1" },
        { "向こう見ず", "foe hp -13, hp -2, mana -1" },
        { "やせ我慢 hp=50 やせ我慢", "hp -10, block +18, mana -2" },
        { "blow blow | お返し", "foe hp -12, mana -1" },
        { "foe:block=4 | つまみ食い", "foe hp -5, foe block -4, hp +5, mana -2, exiled +1" },
        { "綱渡り | end", "hp -1, mana +1, hand +1" },
        { "崖っぷち end hp=50 | end", "mana +1" },
        { "七転び八起き | 気合い", "foe hp -5, other hp -5, hp -2, hand +2" },
        // ニムサ
        { "糸をひく蜘蛛", "foe hp -4, foe 毒 +4, mana -1" },
        { "けむり玉", "foe 毒 +5, other 毒 +5, mana -1" },
        { "毒きのこ", "foe 毒 +11, mana -2" },
        { "foe:毒=5 | さいごの一滴", "foe 毒 +5, mana -1, exiled +1" },
        { "大鍋 | end", "foe 毒 +3, other 毒 +3, mana +2" },
        { "インクの毒", "foe hp -3, foe 毒 +2, foe 弱体 +1, mana -1" },
        { "毒りんご 毒りんご", "foe 毒 +10, mana -2, hand +1" },
        { "お茶をどうぞ", "foe 毒 +2, other 毒 +2, block +7, mana -1" },
        { "さそりの尾 foe:毒=1 さそりの尾", "foe hp -14, foe 毒 +1, foe 弱体 +2, mana -2" },
        { "毒見", "foe 毒 +6, 毒 +2" },
        { "foe=1 スラッシュ her:毒=3 her:トゲ=1 | つけ回し", "other 毒 +3, hand +1, exiled +1, 毒 -3" },
        { "foe:毒=4 | おすそわけ", "foe 毒 +4, other 毒 +4, mana -2, exiled +1" },
        { "毒塗りの刃 | ダブルスラッシュ blow", "foe hp -8, foe 毒 +2, hp -10, mana -1" },
        { "おやすみの一杯", "foe 毒 +7, mana -2" },
        { "foe:毒=8 | おやすみの一杯", "foe hp -100, mana -2, foe 毒 -8" },
        { "蛇のひと噛み", "foe hp -2, foe 毒 +2" },
        { "写しの小瓶", "mana -1, exiled +1, potions +1" },
        { "have:マナ薬 | はじける小瓶", "foe hp -18, potions -1" },
        { "猫の面 | drink:守りの小瓶", "block +12, strength +2" },
        { "即席の調合", "block +4, mana -1, exiled +1, potions +1" },
        { "試供品 試供品", "foe hp -14, mana -2, exiled +2, potions +1" },
        { "have:マナ薬 have:マナ薬 | ガラスの棚", "block +10, mana -1" },
        { "have:マナ薬 have:マナ薬 | 瓶の底", "foe hp -12, mana -1" },
        { "よく振って", "block +4, mana -1, exiled +1, potions +1" },
        { "have:守りの小瓶 | 味見", "mana +2, hand +2, potions -1" },
        { "have:マナ薬 | 水増し", "mana -1, exiled +1, potions +1" },
        { "have:マナ薬 | 蒸留", "hand +1, exiled +1" },
        { "おかわり | drink:マナ薬", "block +6, mana +2, hand +1" },
        { "have:マナ薬 have:マナ薬 | 混ぜるな危険", "foe hp -24, other hp -24, mana -1, potions -2" },
        { "調合台 end end end", "potions +1" },
        { "have:マナ薬 | 大仕入れ", "mana -3, exiled +1, potions +2" },
        { "三本の短刀", "foe hp -5" },
        { "袖の札 again:紙の短剣", "foe hp -4, mana -1, hand +1, exiled +1" },
        { "have:へそくり | 早業", "mana +2" },
        { "身軽", "block +6, mana -1, hand +1" },
        { "foe=1 スラッシュ 仕込み針 | 早業", "other hp -4" },
        { "十本の指 | 三本の短刀 スラッシュ", "foe hp -11, block +3, mana -1" },
        { "はじいた金貨", "foe hp -7, mana -1, gold +3" },
        { "ガード ガード | ごみ拾い", "foe hp -5, mana -1" },
        { "foe=1 スラッシュ | 千のナイフ", "other hp -16, mana -2, hand +2" },
        { "まきびし", "block +7, mana -1" },
        { "have:まきびし | ぽい捨て", "foe hp -17, other hp -7, mana -1, hand -1" },
        { "三本の短刀 ガード | 釣り糸", "hand +1, exiled +1" },
        { "have:へそくり | 店じまい", "mana +1, hand -2" },
        { "折り紙 end again:紙の短剣", "foe hp -4, exiled +1" },
        { "have:マイティガード 値切り | again:ガード again:マイティガード", "block +17, mana -1, hand -2" },
        { "ちょっと拝借", "foe strength -1, strength +2, mana -1, exiled +1" },
        // オストレル
        { "石積み", "block +8, mana -1" },
        { "block=13 | 投げられた盾", "foe hp -13, mana -1" },
        { "城壁 ガード end", "block +5" },
        { "積まれた本 城壁 end", "block +3" },
        { "いばらの輪 blow", "foe hp -3, hp -5, トゲ +3, mana -1" },
        { "block=7 | 答え合わせ", "block +7, mana -1" },
        { "盾で押す", "foe hp -5, block +5, mana -1" },
        { "漆喰 end", "block +6" },
        { "漆喰 end | end", "block -6" },
        { "跳ね橋 end", "block +7" },
        { "跳ね橋 end | end", "block -7" },
        { "亀の甲", "block +6" },
        { "土台 block=20 end end", "block +8" },
        { "foe=1 スラッシュ 矢狭間 | ガード", "other hp -3, block +5, mana -1" },
        { "城壁 block=9 | 本のなだれ", "foe hp -18, block -9, mana -1" },
        { "block=9 | 本のなだれ+", "foe hp -18, other hp -18, block -9, mana -1, learnt +1" },
        { "mana=3 | 籠城", "block +21, mana -3" },
        { "門前払い block=15 | blow blow", "hp -5, block -15, strength +1" },
        { "写本", "foe hp -7, mana -1, learnt +1" },
        { "薔薇窓", "block +5, mana -1, learnt +1" },
        { "読書めがね", "mana -1, hand +1, learnt +1" },
        { "鎖の本 end", "hand +1" },
        { "長考", "block +3, mana -1, hand +2" },
        { "検印", "block +6, mana -1, learnt +1" },
        { "走り書き しおり again:走り書き+", "foe hp -9, block +4, mana -1, learnt +2" },
        { "索引", "mana -1, hand +2, learnt +1" },
        { "have:ガード+ have:ガード+ | 脚注", "foe hp -12, mana -1" },
        { "暗唱 しおり | again:暗唱", "foe hp -18, mana -2, hand -1" },
        { "輪読会", "mana -1, exiled +1, learnt +5" },
        { "向学心 | 写本", "foe hp -7, block +4, mana -1, learnt +1" },
        { "have:流れ星 複写紙 長考 | again:流れ星 again:流れ星", "foe hp -44, mana -6, hand -2" },
        { "複写紙+", "mana -1, hand +2, exiled +1, learnt +1" },
        { "夜学+ end", "learnt +2" },
        { "大長編", "foe hp -12, mana -2, learnt +1" },
        { "大長編++", "foe hp -28, other hp -28, mana -2, learnt +3" },
        { "封じ札 blow", "foe 封印 +1, mana -1, exiled +1" },
        { "論破", "foe hp -6, foe 弱体 +1, mana -1" },
        { "お静かに", "foe 弱体 +2, other 弱体 +2, mana -1" },
        { "重い本", "foe hp -14, foe 弱体 +2, mana -2" },
        { "end 月の杖", "foe hp -20, other hp -20, mana -3" },
        { "禁帯出", "foe 封印 +1, other 封印 +1, block +4, mana -2, exiled +1" },
        { "封蝋", "foe hp -10, foe 封印 +1, mana -2, exiled +1" },
        { "つまみ食い", "foe hp -9, hp +9, mana -2, exiled +1" },
        { "付箋", "foe strength -4" },
        { "付箋+ end", "learnt +1" },
        { "揚げ足とり", "foe hp -10, mana -1" },
        { "耳栓 foe:弱体=1 耳栓", "foe 弱体 +1, block +12, mana -2, hand +1" },
        { "foe:strength=3 | 赤入れ", "foe hp -7, foe strength -3, mana -1, exiled +1" },
        { "延滞料 foe:弱体=2 | end", "foe hp -6, foe 弱体 -1, mana +1" },
        { "foe:弱体=1 foe:封印=1 foe:トゲ=1 | 貸出延長", "foe 弱体 +1, foe 封印 +1, mana -1, hand +1, exiled +1" },
        { "foe:strength=3 | 引用", "strength +4, mana -1, exiled +1" },
        { "結論 foe:封印=1 結論", "foe hp -46, foe 封印 +1, mana -4" },
        { "禁書目録 end end | end", "foe 封印 +1, other 封印 +1" },
        { "foe:再生=3 | 没収", "foe hp -7, 再生 +3, mana -1, foe 再生 -3" },
        // for every heroine
        { "バトルレディー", "strength +1, agility +1, mana -1" },
        { "紙飛行機", "foe hp -6, other hp -6, mana -1" },
        { "糸切り", "foe hp -3, hand +1" },
        { "ガード ガード | 巻き戻し", "hand +1, exiled +1" },
        { "紙のさなぎ しおり again:紙の蝶", "foe hp -5, other hp -5, block +10, mana -2, hand +1" },
        { "ボディブレイク", "foe hp -10, foe 脆弱 +2, mana -2" },
        { "her:毒=3 | 傘のかまえ", "block +7, mana -1, exiled +1, 毒 -3" },
        { "丸めた紙", "exiled +1" },
        { "ExilePile:ガード ExilePile:ガード | 紙の舟", "foe hp -10, mana -1" },
        { "オルゴール | 丸めた紙", "block +4, exiled +1" },
        { "have:スラッシュ | 手鏡 again:スラッシュ again:スラッシュ", "foe hp -12, mana -3, hand -1, exiled +1" },
        { "焚きつけ", "mana +1, hand -1, exiled +1" },
        { "まぼろしの剣 have:まぼろしの剣 end", "foe hp -11, exiled +1" },
        { "置き手紙 have:置き手紙 丸めた紙", "block +7, mana -1, hand +3, exiled +1" },
        { "ExilePile:スラッシュ | 忘れもの係 again:スラッシュ", "foe hp -6, mana -2" },
        { "早替わり+", "exiled +1, learnt +2" },
        { "流れ星", "foe hp -22, mana -3" },
        { "CombatDeck:流れ星 CombatDeck:ガード 望遠鏡 again:流れ星", "foe hp -22, mana -3" },
        { "灯りの列 end", "mana +1" },
        { "天の川", "block +22, mana -3" },
        { "早寝 end", "mana +2" },
        { "早寝 end | end", "mana -2" },
        { "星座早見 | マイティガード ガード", "block +17, mana -2" },
        { "短冊", "mana -1, hand +1, exiled +1" },
        { "日食", "foe hp -40, other hp -40, mana -5" },
        { "have:日食 鎖の本+ 鎖の本+ 鎖の本+ end | again:日食", "foe hp -40, other hp -40, mana -3, hand -1" },
        { "have:真鍮の鍵 | 宝の地図", "foe hp -6, mana -1" },
        { "have:真鍮の鍵 | がらくたの鎧", "block +6, mana -1" },
        { "own:セピアの涙 own:セピアの涙 標本箱", "foe hp -9, mana -1" },
        { "have:セピアの涙 have:朱筆の赤 | 棚おろし", "exiled +2" },
        { "重い財布", "foe hp -14, mana -1" },
        { "福袋", "hand +2, exiled +1" },
        { "find:おみやげ", "talismans +1" },
        // what is slipped into her deck
        { "CombatDeck:消えた灯 end", "mana -1" },
        { "CombatDeck:虫食い end", "hand -1" },
    };

    /// <summary>
    /// What stands before the bar is preparation and does not show in the result. In "スラッシュ |
    /// 五月雨斬り" the first card is played for its after-effect, and its damage and mana are already in
    /// the snapshot taken at the bar; so mana is -1 and not -2. Without a bar the whole script
    /// counts, as in "とび蹴り とび蹴り" with its mana of -2. Where a card depends on a condition, there is
    /// often one row with it and one without: とどめ leaves mana at -1 against a healthy enemy and at
    /// +1 when it kills one with 9 life.
    /// </summary>
    [Theory, MemberData(nameof(Cases))]
    public void A_card_does_what_it_says(string steps, string changes)
    {
        // Has to run before Follow, whose snapshots read two enemies by index from a list that is
        // empty until then. A new fight for the row also keeps statuses and upgrades of one card
        // from reaching the next.
        Begin();
        // The whole text is compared, so an unlisted side effect fails the row as surely as a
        // wrong number, and so does a different order of names. For "foe:毒=8 | おやすみの一杯" the bar
        // finds the enemy at 100 life with 8 毒. The card then takes 2 mana and all the life, and
        // the status vanishes with it: "foe hp -100, mana -2, foe 毒 -8". The last entry stands
        // after the mana because its name is missing from the later snapshot. The hand is not
        // mentioned, since the card was added and played.
        Assert.Equal(changes, Follow(steps));
    }

    /// <summary>
    /// Both bounds are included. さいころ may do anything from 1 to 15, while equal bounds for 紙ふぶき
    /// mean that its total is fixed at 9 and just the split between the enemies is left to chance.
    /// </summary>
    [Theory]
    [InlineData("さいころ", 1, 15)]
    [InlineData("紙ふぶき", 9, 9)]
    public void A_card_of_chance_keeps_its_bounds(string card, int least, int most)
    {
        Begin();
        // Called to play the card and wait for its end; the text it returns differs from roll to
        // roll and is dropped.
        Follow(card);
        // Begin has put life and maximum at 100, so the gap between them is the damage done, and
        // an untouched enemy adds 0. Blows of 4 and 5 on the two enemies give 9, as does 9 on one
        // of them.
        Assert.InRange(Battle.GetCurrent()!.EnemyGroup.GetEnemies().Sum(enemy => enemy.GetHP()!.MaxValue - enemy.GetHP()!.CurrentValue), least, most);
    }

    [Fact]
    public void No_card_is_without_a_case_or_shares_its_picture()
    {
        // Splitting at the colon as well turns "have:ガード+" into "have" and "ガード+", and the
        // trimming makes that "ガード". Words that are no card, such as "|", "end" or "foe=9", stay
        // in the set and do no harm, as the set is just subtracted from the cards. A card counts
        // as covered as soon as it is named in a step, even if it is merely put into a pile, as
        // 虫食い is.
        HashSet<string> played = [.. Cases.SelectMany(row => ((string)row[0]).Split(' ', ':')).Select(step => step.TrimEnd('+')), .. lots];
        // Upgraded cards are left out because the plus signs were trimmed above, so the plain card
        // stands for them. The comparison relies on the order of the values in EHero: categories
        // below Neutral are not asked for.
        List<CardModel> cards = DatabaseManager.GetAll<CardModel>().FindAll(card => card.Category >= EHero.Neutral && !card.IsUpgraded);
        // On failure the ids that are left over are shown. A new card needs a row in Cases or, if
        // it rolls its numbers, a place in lots together with a row of bounds.
        Assert.Empty(cards.Select(card => card.ID).Except(played));
        // Gives the shared picture paths and not the cards: three cards with one path show up as a
        // single entry. Cards without a path would fall into one group, too, and so be reported
        // from the second on.
        Assert.Empty(cards.GroupBy(card => card.ArtworkAssetPath).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    [Fact]
    public void A_card_that_is_first_is_in_the_opening_hand()
    {
        // Starts its own run instead of calling Begin, whose deck is nothing but ガード. One of the
        // two special cards is upgraded, so the rule is tried on both kinds.
        InGame.Start(new InGameModel(new() { DungeonID = Dungeon.brevikDungeon, Deck = [.. Enumerable.Repeat("ガード", 60), "小手調べ", "折り紙+"] }));
        Assert.True(Driver.Until(() => Floor.CurrentCell != null && !ActionChain.IsBusy()));
        Battle.Enter(null, ECharacterCategory.Normal);
        // Her turn alone is not enough to wait for: the count of five makes sure that the opening
        // hand has been dealt in full before it is looked at.
        Assert.True(Driver.Until(() => Turn.IsPlayAllowed() && Hand.CardCount == 5 && !ActionChain.IsBusy()));
        // Among 62 cards, both special ones would land in a hand of five by luck about once in 190
        // times, so finding them there speaks for the rule and not for the shuffle.
        Assert.Equal(2, Hand.Instance!.GetEntities().Count(card => card.GetID() != "ガード"));
        // The deck of the run still holds its 60 + 2 cards, while the draw pile of the fight has
        // given five to the hand: 62 - 5 = 57. Cards that were copied into the hand without
        // leaving the pile would show here.
        Assert.Equal((62, 57), (Player.Deck!.GetSize(), ZoneManager.GetZone(EZone.CombatDeck)!.GetSize()));
    }
}
