namespace Teka.Abilities;

class CharacterSkillModel : AbilityContainerModel
{
    public CharacterSkillModel() : this("DummySkill", "DummySkill", "DummySkill", null, null, ESkillType.Misc, "") { }

    public CharacterSkillModel(CharacterSkillModel? source, List<AbilityModel>? abilities = null)
        : this(source?.ID, source?.Name, source?.Description, source?.Artwork, abilities ?? source?.Abilities, source?.SkillType ?? ESkillType.Misc, source?.Details ?? "") { }

    public CharacterSkillModel(string? id, string? name, string? description, Sprite? artwork, List<AbilityModel>? abilities, ESkillType skillType, string details)
        : base(id, name, description, artwork, abilities)
    {
        SkillType = skillType;
        Details = details;
    }

    public ESkillType SkillType { get; }
    /// <summary>The long explanation for the details panel.</summary>
    public string Details { get; }
}

/// <summary>A skill of an enemy. The one it will use next is shown as its intent.</summary>
class CharacterSkill(AiCharacter? enemy, CharacterSkillModel? model) : DetailedContainer<CharacterSkillModel, CharacterSkillView>(model)
{
    public const string SealedMark = "0<sprite=icon_battle/seal>";

    protected AiCharacter? Enemy { get; } = enemy;
    public Sprite? IntentIcon => Model?.Artwork;
    public bool Ready { get; set; }
    public ESkillType SkillType => Model?.SkillType ?? ESkillType.None;

    public static CharacterSkill MakeEmptySkill(AiCharacter enemy) => new(enemy, new CharacterSkillModel());
    public static CharacterSkillModel MakeEmptySkill() => new();

    /// <summary>What stands on the tag: each effect with its number, and a seal in the place of what he is kept from.</summary>
    public string GetIntentText()
    {
        string text = GetDescriptionDisplay();
        if (Enemy is { } user && GetAbilities().Exists(IsSealed))
            text = SealedMark + RichText.ColorizeKeywords(string.Concat(GetAbilities().Where(ability => !IsSealed(ability)).Select(ability => ability.GetDescription())));
        return text.Replace("<sprite", " <sprite").TrimStart();

        bool IsSealed(BaseAbility ability) => user.IsKeptFrom(ability.Model?.Action);
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        if (AttachedView is not { } view)
            return;
        view.SetDetails(SkillProfile.ParseDetails(Model?.Details));
        view.HideDetails();
        if (parent != null)
            view.Object.MoveToBack();
    }

    protected override List<Keyword> ReadKeywords() => Keyword.ExtractKeywords($"{Model?.Details} \n {Description}");

    protected override void Relink()
    {
        if (GetUser() is { } owner)
            SetUser(owner);
        else
            PreviewStats();
    }

    public override void OnTap(TapEvent tap) { }

    /// <summary>In the window about an enemy it explains its words, above the enemy what it does.</summary>
    public override void OnLongPress(PointerDownEvent? press)
    {
        if (Window.IsAnyOpen<EnemyWindow>())
            base.OnLongPress(press);
        else
            ToggleDetails(left: true);
    }
}

class CharacterSkillView : DetailedContainerView
{
    [Authored] protected Label? DetailsText { get; set; }

    public void SetDetails(string text) => DetailsText.Write(text);
}
