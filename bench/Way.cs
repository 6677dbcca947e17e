namespace Bench;

/// <summary>A way to win, by its cards. The first three are what a player would bring to go for it.</summary>
/// <param name="Hero">None for those that are open to all.</param>
sealed record Way(string Name, EHero? Hero, string Names)
{
    public static IReadOnlyList<Way> All { get; } =
    [
        new("連斬", EHero.Avrel, "受け流し 砥石 五月雨斬り ダブルスラッシュ クアッドスラッシュ とび蹴り オフェンスチャンス 小手調べ 返す刀 紙ふぶき とどめ 大見得 手拍子 燕返し つま先の連撃"),
        new("燃焼", EHero.Avrel, "燃える剣 焼きいも ふりまわす灯り もらい火 マッチ一本 火の輪 燃える手紙 火の粉 油をそそぐ あぶり出し 線香花火 種火 火鼠の衣 打ち上げ花火 不死鳥の舞"),
        new("背水", EHero.Avrel, "火事場の勇気 やせ我慢 デッドリーブレード 捨て身 灯火の歌 向こう見ず 気合い お返し つまみ食い 綱渡り 崖っぷち 七転び八起き"),
        new("調合", EHero.Nimsa, "調合台 ガラスの棚 猫の面 写しの小瓶 はじける小瓶 試供品 瓶の底 よく振って 味見 水増し 蒸留 おかわり 混ぜるな危険 大仕入れ 即席の調合"),
        new("毒", EHero.Nimsa, "大鍋 お茶をどうぞ さいごの一滴 糸をひく蜘蛛 けむり玉 毒きのこ インクの毒 毒りんご さそりの尾 毒見 おすそわけ 毒塗りの刃 おやすみの一杯 蛇のひと噛み"),
        new("早業", EHero.Nimsa, "十本の指 袖の札 折り紙 三本の短刀 早業 身軽 仕込み針 ごみ拾い 千のナイフ へそくり まきびし ぽい捨て 釣り糸 店じまい 値切り"),
        new("城壁", EHero.Ostrel, "城壁 跳ね橋 投げられた盾 石積み 積まれた本 いばらの輪 答え合わせ 盾で押す 漆喰 亀の甲 土台 矢狭間 本のなだれ 籠城 門前払い"),
        new("写本", EHero.Ostrel, "写本 薔薇窓 向学心 読書めがね 走り書き 索引 脚注 しおり 暗唱 輪読会 複写紙 夜学 大長編 検印"),
        new("封印", EHero.Ostrel, "封じ札 延滞料 論破 お静かに 重い本 月の杖 付箋 揚げ足とり 耳栓 赤入れ 封蝋 貸出延長 引用 結論 禁書目録 禁帯出"),
        new("忘却", null, "オルゴール 紙の舟 丸めた紙 傘のかまえ 手鏡 焚きつけ まぼろしの剣 置き手紙 忘れもの係 早替わり"),
        new("星の札", null, "星座早見 流れ星 天の川 望遠鏡 灯りの列 ボディブレイク 早寝 短冊 日食"),
        new("収集", null, "宝の地図 がらくたの鎧 標本箱 棚おろし 重い財布 福袋 おみやげ"),
    ];

    public string[] Cards { get; } = Names.Split(' ');

    public string[] Brought => Cards[..3];
}
