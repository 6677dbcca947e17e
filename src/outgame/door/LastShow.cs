/*
 * Writes one line about the last run from two sources: the harvest handed to Tell gives the
 * numbers, while InGame gives the ending and the hero. The line shows only if there is a harvest
 * and its result is among the endings.
 */
using Custom.Utilities;
using Teka.Cards;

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

    public void Tell(RunHarvest? run)
    {
        EGameResult result = InGame.Result?.Result ?? EGameResult.None;
        Object.Switch(run != null && endings.ContainsKey(result));
        if (run == null)
            return;
        portrait.Sprite = Assets.Load<Sprite>("art", $"artwork_avatar_{UtilEnum.NameOf(InGame.GameModel?.Hero ?? EHero.Avrel)}".ToLowerInvariant());
        ending.Text = endings.GetValueOrDefault(result, "");
        // A ClearTime of 125 reads 2分05秒: whole minutes, then the rest in two digits.
        numbers.Text = $"{run.ClearedCells}マス　カード {run.Log.CardsOwn}枚　{run.Log.MH}MH　{run.ClearTime / 60}分{run.ClearTime % 60:00}秒";
    }
}
