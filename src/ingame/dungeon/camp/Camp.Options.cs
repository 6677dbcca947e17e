namespace Teka.Encounters;

partial class Camp
{
    const int defaultHealRatio = 30, defaultFlatHeal = 0;

    /// <summary>What can be offered, in this order. An option is there while its number is at least 1.</summary>
    static readonly Dictionary<ECampOption, VariableStat> options = new()
    {
        [ECampOption.Heal] = new(1),
        [ECampOption.UpgradeCards] = new(1),
        [ECampOption.RemoveCards] = new(0),
        [ECampOption.FindRelic] = new(0),
        [ECampOption.PowerUp] = new(0),
    };

    /// <summary>The share of the life that a rest gives back, in percent.</summary>
    public static CharacterStat HealRatio { get; } = new(defaultHealRatio);
    /// <summary>Life that a rest gives on top.</summary>
    public static CharacterStat FlatHeal { get; } = new(defaultFlatHeal);

    /// <summary>Below 0 where the flat amount takes more than the share gives; the rest itself then heals nothing.</summary>
    public static int HealValue => Math.Max(0, (int)MathF.Round((Player.Hero?.GetHP()?.MaxValue ?? 0) * 0.01f * HealRatio.Value)) + FlatHeal.Value;

    public static bool IsBoostedHeal() => HealRatio.Value > HealRatio.RawValue || FlatHeal.Value > FlatHeal.RawValue;
    public static bool IsNerfedHeal() => HealRatio.Value < HealRatio.RawValue || FlatHeal.Value < FlatHeal.RawValue;

    /// <param name="duration">To the end of the dungeon when there is none; so for all of these.</param>
    public static void AddOption(ECampOption option, BaseDuration? duration = null)
    {
        if (!options.TryGetValue(option, out VariableStat? count))
            return;
        count.AddModifier(Modifier.PlusOne(duration ?? BaseDuration.EndOfDungeon, count));
        if (Instance.GetAndConvertView() is not { } view)
            return;
        view.ShowOption(option, true);
        view.SetInteractable(option, count.Value >= 1);
    }

    public static void RemoveOption(ECampOption option, BaseDuration? duration = null)
    {
        if (!options.TryGetValue(option, out VariableStat? count))
            return;
        count.AddModifier(new Modifier(EStat.None, 0, EModifierType.Substitution), duration);
        Instance.GetAndConvertView()?.SetInteractable(option, false);
        Instance.GetAndConvertView()?.ResetScrollbar();
    }

    public static void ModifyFlatHeal(BaseModifier? modifier, BaseDuration? duration = null) => Change(FlatHeal, modifier, duration);

    public static void ModifyHealRatio(BaseModifier? modifier, BaseDuration? duration = null) => Change(HealRatio, modifier, duration);

    /// <summary>Leaves the two that every camp has.</summary>
    public static void ClearExtraOptions()
    {
        foreach (ECampOption option in options.Keys)
        {
            if (option < ECampOption.PowerUp)
                continue;
            ClearOption(option);
            GetCurrent()?.AttachedView?.HideOption(option);
        }
    }

    public static void ClearOption(ECampOption option) => options.GetValueOrDefault(option)?.ClearModifiers(EEffectAffinity.All);

    static void Change(ModifiableStat stat, BaseModifier? modifier, BaseDuration? duration)
    {
        if (modifier != null)
            stat.AddModifier(modifier, duration);
    }

    static void ForgetRun()
    {
        (editEvent, currentWindow) = (null, null);
        foreach (ModifiableStat stat in (ModifiableStat[])[HealRatio, FlatHeal, .. options.Values])
            stat.ClearModifiers(EEffectAffinity.All);
    }
}
