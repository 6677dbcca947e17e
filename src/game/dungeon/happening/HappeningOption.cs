/*
 * Wraps an option model as an ability container, so that what an answer does is expressed as
 * abilities. ExitOption is the ready-made case: its only ability ends the running Happening.
 */
namespace Teka.Encounters;

/// <summary>An answer to a random event.</summary>
class HappeningOption : AbilityContainer<HappeningOptionModel, HappeningOptionView>
{
    public HappeningOption(HappeningOptionModel? model) : base(model) { }

    /// <summary>The way out, a new one at each read.</summary>
    public static HappeningOption ExitOption => new(new HappeningOptionModel("Exit", "出る", "出る", [EndHappeningEffect], EHappeningCategory.Misc));
    /// <summary>
    /// Pairs EndEncounter&lt;Happening&gt; with a manual trigger in the OnPlay category. Each read
    /// makes a new model, so no two exit options share one.
    /// </summary>
    public static AbilityModel EndHappeningEffect => new("ExitHappening", "ExitHappening", "", false, 1, false, new EndEncounter<Happening>(), null, 1, new ManualTrigger(ETriggerCategory.OnPlay), null);

    /// <summary>
    /// Misc stands in when there is no model, the same category that ExitOption is given.
    /// </summary>
    public EHappeningCategory Category => Model?.Category ?? EHappeningCategory.Misc;

    public override string GetDescriptionDisplay() => "";
    public override void RefreshView() { }
    public override void OnTap(TapEvent tap) { }
}

class HappeningOptionView : AbilityContainerView;
