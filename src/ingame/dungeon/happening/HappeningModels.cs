/*
 * Holds the data of random events, which Happening reads to show its pages: a page carries its
 * options, and a group bundles pages. A story text or list passed as null becomes empty, so
 * readers need no null check on it.
 */
namespace Teka.Encounters;

enum EHappeningCategory
{
    None = 0,
    Battle = 1,
    Story = 2,
    Reward = 3,
    Penalty = 4,
    Misc = 5,
    Any = 6,
}

/// <summary>One page of a random event: its pictures, its story and its options.</summary>
class HappeningModel(string? id, string? name, Sprite? icon = null, Sprite? storyArt = null, List<HappeningOptionModel>? optionList = null, string? storyText = null, BaseMatch? requirement = null)
    : EncounterModel(id, name)
{
    public Sprite? Icon { get; private set; } = icon;
    public Sprite? StoryArt { get; private set; } = storyArt;
    public List<HappeningOptionModel> OptionList { get; } = optionList ?? [];
    public string StoryText { get; } = storyText ?? "";
    public BaseMatch? Requirement { get; } = requirement;
    public string IconAssetPath { get; set; } = "";
    public string StoryArtAssetPath { get; set; } = "";

    /// <summary>
    /// Replaces both pictures, so a null clears the one it stands for; the asset paths stay.
    /// </summary>
    public void UpdateAssetReference(Sprite? icon, Sprite? storyArt) => (Icon, StoryArt) = (icon, storyArt);
}

class HappeningGroupModel(string? id, string? name, List<HappeningModel>? happeningList) : EntityModel(id, name)
{
    /// <summary>
    /// Copied, so later changes to the list passed in do not show here, whereas
    /// HappeningModel.OptionList keeps the very list it is given.
    /// </summary>
    public List<HappeningModel> HappeningList { get; } = [.. happeningList ?? []];
}

class HappeningOptionModel(string? id, string? name, string? description, List<AbilityModel>? abilities, EHappeningCategory category)
    : AbilityContainerModel(id, name, description, null, abilities)
{
    public EHappeningCategory Category { get; } = category;
    public BaseMatch? Requirement => null;
}
