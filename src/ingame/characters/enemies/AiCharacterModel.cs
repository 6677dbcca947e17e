namespace Teka.Characters;

class AiCharacterModel : CharacterModel
{
    static AiCharacterModel? dummy;

    static AiCharacterModel() => RunScope.OnReset(() => dummy = null);

    public AiCharacterModel(string id, string name, IntRange hp, IntRange gold, string artObjectPath, List<SkillOption>? skillOptions, ECharacterCategory category, ECharacterSize size, ECharacterRace race)
        : base(id, name, hp, artObjectPath, size)
    {
        Gold = gold;
        ArtObjectPath = artObjectPath;
        SkillOptions = skillOptions ?? [];
        Category = category;
        Race = race;
    }

    public AiCharacterModel(string id, string name, int hp, string artObjectPath, int gold, List<SkillOption>? skillOptions, ECharacterCategory category, ECharacterSize size, ECharacterRace race)
        : this(id, name, new IntRange(hp, hp), new IntRange(gold, gold), artObjectPath, skillOptions, category, size, race) { }

    /// <summary>A variant of another model, as spawned and split minions are.</summary>
    public AiCharacterModel(AiCharacterModel? baseModel, int hpOverride, ECharacterCategory categoryOverride, ECharacterSize sizeOverride, string artObjectPath)
        : base(baseModel, hpOverride, sizeOverride, null)
    {
        Gold = baseModel?.Gold ?? default;
        ArtObjectPath = artObjectPath;
        SkillOptions = baseModel?.SkillOptions ?? [];
        Category = categoryOverride == ECharacterCategory.Normal && baseModel != null ? baseModel.Category : categoryOverride;
        Race = baseModel?.Race ?? ECharacterRace.None;
    }

    /// <summary>Uses skills that are shown outside a battle.</summary>
    public static AiCharacterModel Dummy => dummy ??= new("Dummy", "Dummy", 10, "", 0, [], ECharacterCategory.Normal, ECharacterSize.Medium, ECharacterRace.None);

    /// <summary>What an enemy of this kind adds to the gold of its group.</summary>
    public IntRange Gold { get; }
    public ECharacterRace Race { get; }
    public ECharacterCategory Category { get; }
    /// <summary>Shared by all enemies of this kind; each makes its own copies.</summary>
    public List<SkillOption> SkillOptions { get; }
    public string ArtObjectPath { get; }
    /// <summary>What every enemy of this kind makes its figure from.</summary>
    public Template? ArtPref => field ??= ABResourceLoadFactory.Load<Template>(ArtObjectPath);

    public static void LoadAllEnemyArtwork()
    {
        foreach (AiCharacterModel model in DatabaseManager.GetAll<AiCharacterModel>())
            _ = model.ArtPref;
    }
}
