namespace Teka.Encounters;

/// <summary>An answer to a random event.</summary>
class HappeningOption : AbilityContainer<HappeningOptionModel, HappeningOptionView>
{
    public HappeningOption(HappeningOptionModel? model) : base(model) => SetUser(Player.Hero);

    /// <summary>The way out, a new one at each read.</summary>
    public static HappeningOption ExitOption => new(new HappeningOptionModel("Exit", "出る", "出る", [EndHappeningEffect], EHappeningCategory.Misc));
    public static AbilityModel EndHappeningEffect => new("ExitHappening", "ExitHappening", "", false, 1, false, new EndEncounter<Happening>(), null, 1, new ManualTrigger(ETriggerCategory.OnPlay), null);

    public EHappeningCategory Category => Model?.Category ?? EHappeningCategory.Misc;

    /// <summary>Below its words, what it gives and takes: tables write that in brackets. Numbers that go down are red.</summary>
    public override string GetDescriptionDisplay()
    {
        string[] parts = Description.Split(['（', '）'], StringSplitOptions.RemoveEmptyEntries);
        string effects = string.Join("　", parts.Skip(1).Select(effect => effect.Contains('-') ? $"<color=#a3182c>{effect}</color>" : effect));
        return RichText.ColorizeKeywords(effects == "" ? Description : $"{parts[0]}<br><size=22>{effects}</size>");
    }

    public override void RefreshView()
    {
        AttachedView?.SetDescription(GetDescriptionDisplay());
        AttachedView?.SetCategory(Category);
    }

    public override void OnTap(TapEvent tap)
    {
        if (AttachedView is not { IsActive: true })
            return;
        SFX.Play("se_100_b_push_s");
        // An ability may show the next page at once: the options of this one are out of the way by then.
        List<HappeningOption> before = Happening.GetCurrent()?.TakeOptions() ?? [];
        TriggerAbilities(ETriggerCategory.OnPlay);
        Happening.PutAway(before);
        TrashView();
    }
}

class HappeningOptionView : AbilityContainerView
{
    [Authored] Sprite? reward, penalty, battle, story, misc;

    /// <summary>Shows by a sign what it is about.</summary>
    public void SetCategory(EHappeningCategory category) => SetArtwork(category switch
    {
        EHappeningCategory.Reward => reward,
        EHappeningCategory.Penalty => penalty,
        EHappeningCategory.Battle => battle,
        EHappeningCategory.Story => story,
        _ => misc,
    });
}
