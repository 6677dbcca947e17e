using Custom.Utilities;

namespace Teka.Theatre;

/// <summary>A line in the theatre's day book about the last run; nothing before the first.</summary>
class LastShow : Component
{
    static readonly Dictionary<EGameResult, string> endings = new()
    {
        [EGameResult.PlayerWin] = "千秋楽　客席は総立ち",
        [EGameResult.PlayerLose] = "途中で幕　糸は結び直した",
        [EGameResult.PlayerEscape] = "中座　荷物は無事",
    };

    [Authored(Required = true)] Image portrait = null!;
    [Authored(Required = true)] Label ending = null!, numbers = null!;

    public void Tell(RunReport? run)
    {
        Object.Switch(run != null && endings.ContainsKey(run.Result));
        if (run == null)
            return;
        portrait.Sprite = Assets.Load<Sprite>("art", $"artwork_avatar_{UtilEnum.NameOf(run.Hero)}".ToLowerInvariant());
        ending.Text = endings.GetValueOrDefault(run.Result, "");
        numbers.Text = $"倒した敵 {run.Kills}体　カード {run.Cards}枚　{run.Gold}MH　{run.Seconds / 60}分{run.Seconds % 60:00}秒";
    }
}
