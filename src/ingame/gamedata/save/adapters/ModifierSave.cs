/*
 * Writes a stat change, as it stands at construction, as a record of names and whole numbers;
 * ToData writes what ends it and also serves PowerSave for temporary powers.
 */
namespace Teka.SaveSystem;

/// <summary>A change of a stat. <see cref="Modifier.Parse"/> brings it back.</summary>
class ModifierSave(BaseModifier modifier) : SaveState
{
    /// <summary>
    /// MathF.Round takes halves to the even neighbour, so 2.5 is saved as 2 and 3.5 as 4.
    /// </summary>
    readonly ModifierSaveData data = new()
    {
        Stat = UtilEnum.NameOf(modifier.TargetStat),
        ModifierType = UtilEnum.NameOf(modifier.ModifierType),
        Value = (int)MathF.Round(modifier.Value),
        Affinity = UtilEnum.NameOf(modifier.Affinity),
        Duration = ToData(modifier),
    };

    public ModifierSaveData GetSaveData() => data;

    /// <summary>What ends an effect, and how much of its time is left.</summary>
    public static DurationSaveData ToData(IHasDuration effect)
    {
        BaseDurationTimer? timer = effect.GetTimer();
        BaseDuration? duration = effect.GetDuration();
        // Only a StatusDuration leaves a StatusID, by which CharacterSave.ApplyModifiers finds the
        // status again. Without a timer, 0 ticks remain.
        return new()
        {
            DurationTrigger = new()
            {
                TriggerType = duration == null ? null : UtilEnum.NameOf(duration.DurationType),
                TriggerCull = timer == null ? null : UtilEnum.NameOf(timer.DispatcherCull),
                IsAutoTrigger = true,
            },
            RemainingTicks = timer?.CountRemainingTicks() ?? 0,
            RemaininAfterCombat = timer?.RemainAfterCombat ?? false,
            StatusID = (duration as StatusDuration)?.Status.GetID(),
        };
    }
}
