using System.Text.RegularExpressions;

namespace Teka.Abilities;

/// <summary>The text of an ability with its numbers of this moment in it, coloured where they differ from what the card says by itself.</summary>
partial class BaseAbility
{
    const string Times = "##", Level = "()", Red = "<color=red>", Cyan = "<color=#00ffff>", ColourEnd = "</color>";

    bool? showsCountdown;

    public bool IsShowCountdown() => showsCountdown ??= RichText.ApplyCustomTags(Model?.Description).Contains(RichText.TimerTag);

    public string GetDescription() => Model is { IsTrait: true } ? Name : GetDetailedDescription();

    public string GetDetailedDescription()
    {
        string text = RichText.ApplyCustomTags(Model?.Description);
        if (text == "")
            return "";
        var card = Source as Card;
        bool isPlaying = card?.State == EPlayableState.Playing;
        if (!IsEnergyKnown(card, isPlaying))
            text = text.Replace(RichText.EnergyTag, "【X】");

        int count = !text.Contains(RichText.EnergyTag) ? AbilityRepetition
            : isPlaying ? card!.EnergyUsage.CurrentValue
            : Player.Hero?.Energy?.CurrentValue ?? 0;
        string times = "";
        if (!TimesMark().IsMatch(text))
            times = ColourTimes(count);
        else if (count > 1)
            times = $"{count}";
        else
            text = TimesMark().Replace(text, Times);

        string intensity = Source is Status status ? $"{status.Intensity.Value}" : "";
        return text.Replace(RichText.TimerTag, "")
            .Replace(RichText.IntensityTag, $"<color=blue>{intensity}{ColourEnd}")
            .Replace("(EffectLevel)", Level)
            .Replace(Level, GetLevelText())
            .Replace("(EffectTimes)", Times)
            .Replace(Times, times)
            .Replace(RichText.EnergyTag, times);
    }

    public bool IsAffectEnemies() => TargetModel?.Zone is EZone.EnemyZone or EZone.Graveyard;

    public bool IsAffectPlayer() => TargetModel is { Zone: not (EZone.None or EZone.EnemyZone or EZone.Graveyard) };

    /// <summary>Outside a battle, and on cards that are in no hand, nobody knows yet how much energy there will be.</summary>
    static bool IsEnergyKnown(Card? card, bool isPlaying)
        => GameState.IsOngoing(EGameState.Battling) && (card == null || isPlaying || card.CurrentZone is EZone.Hand or EZone.PlayStack);

    string ColourTimes(int count)
    {
        int written = Math.Max(1, (int)(Model?.RepetitionFormula?.GetBaseValue() ?? 1));
        return count == written ? $"{count}" : $"{(count > written ? Red : Cyan)}{count}{ColourEnd}";
    }

    string GetLevelText()
    {
        int amount = Math.Max(0, ShownLevel);
        if (Model?.Action is DealDamage attack && Source?.GetUser() is ICharacter user && user.GetDamageOutput() is var output && !output.IsEmpty())
            amount = output.ApplyModifiers(new Damage(attack.GetDamageSource(), amount, attack.GetDamagePattern()));
        // An enemy announces his blow as she will feel it.
        if (Model?.Action is DealDamage blow && Source is CharacterSkill && IsAffectPlayer())
            amount = new Damage(blow.GetDamageSource(), amount, blow.GetDamagePattern()).ForecastOn(Player.Hero, EnemyPlan.WeaknessesBefore(this));
        return Model?.LevelFormula is { } formula && amount != formula.GetBaseValue() ? $"{SelectColor(amount, formula.GetBaseValue())}{amount}{ColourEnd}" : $"{amount}";
    }

    /// <summary>Red is good news for the player, whoever is hit.</summary>
    string SelectColor(int current, float written)
    {
        bool isFavourable = Model?.IsHarmful == true ? IsAffectEnemies() : IsAffectPlayer();
        return current > written == isFavourable ? Red : Cyan;
    }

    /// <summary>"x##", which disappears where an effect happens only once.</summary>
    [GeneratedRegex(@"x\s*##")] private static partial Regex TimesMark();
}
