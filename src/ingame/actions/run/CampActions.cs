namespace Teka.ActionSystem;

class AddCampOption(ECampOption option) : LastingEncounterAction
{
    protected override void Change(BaseDuration duration) => Camp.AddOption(option, duration);
}

class RemoveCampOption(ECampOption option) : LastingEncounterAction
{
    protected override void Change(BaseDuration duration) => Camp.RemoveOption(option, duration);
}

/// <summary>Changes how much a rest heals: the flat amount or the share of the full life.</summary>
class ModifyCampHeal(EModifierType modification, bool isFlat) : LastingEncounterAction
{
    protected override void Change(BaseDuration duration)
    {
        var modifier = new Modifier(EStat.None, Intensity, modification);
        if (isFlat)
            Camp.ModifyFlatHeal(modifier, duration);
        else
            Camp.ModifyHealRatio(modifier, duration);
    }
}
