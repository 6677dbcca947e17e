/*
 * Shows an enemy with its figure, numbers, statuses and skills. The window takes either a living
 * AiCharacter or only its model, from which it builds a character to read from. RefreshView hands
 * the parts to the view one after the other, and the view removes its earlier figure, rows and
 * skills before it puts up new ones. The skill profiles belong to the window and are made once;
 * the view only lists those it currently shows.
 */
namespace Teka.UI;

class EnemyWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : BaseWindowModel(title, cancelButton, acceptButton)
{
    public EnemyWindowModel() : this("敵詳細") { }
}

class EnemyWindowView : BaseWindowView
{
    /// <summary>Where the enemy stands; its figure is made as large as fits.</summary>
    [Authored] SceneObject? enemyImage;
    [Authored] Label? enemyName;
    [Authored] Label? enemyCategory;
    [Authored] Label? enemyRace;
    [Authored] SceneObject? skillsRoot;
    [Authored] public ScrollView? SkillScroller { get; private set; }
    [Authored] public FighterSheet? Sheet { get; private set; }
    /// <summary>What lies on it comes before its skills: that is where its habit is told.</summary>
    [Authored] SceneObject? statusRoot, statusHeading;
    [Authored] Template? statusRow;

    readonly List<ProfileView> statusRows = [];
    readonly List<SkillProfile> skills = [];
    SceneObject? figure;

    public void SetEnemyBio(AiCharacterModel? enemy)
    {
        enemyName.Write(enemy?.Name);
        enemyCategory.Write(EnemyUtils.TransalateCategory(enemy?.Category ?? ECharacterCategory.None));
        enemyRace.Write(EnemyUtils.TranslateRace(enemy?.Race ?? ECharacterRace.None));
        SetArt(enemy);
    }

    public void SetArt(AiCharacterModel? enemy)
    {
        // The old figure goes first, so passing null simply empties the place; OnTrashView relies
        // on this.
        figure?.Destroy();
        figure = enemyImage.Exists() ? enemy?.ArtPref?.Make(enemyImage) : null;
        if (figure == null)
            return;
        // The size of the place divided by that of the figure, for each axis. The smaller ratio
        // scales both axes, so the figure fits without distortion: a 200×100 figure in a 300×400
        // place gives 1.5 and 4, is scaled by 1.5 and becomes 300×150.
        Vector2 room = enemyImage!.Size / figure.Size;
        (figure.Scale, figure.AnchorMin, figure.AnchorMax, figure.AnchoredPosition) = (new(Math.Min(room.X, room.Y)), new(0.5f, 0), new(0.5f, 0), default);
    }

    public void SetStatuses(List<IPermanent> permanents)
    {
        statusRows.ForEach(row => row.Object.Destroy());
        statusRows.Clear();
        statusHeading.Turn(permanents.Count > 0);
        statusRoot.Turn(permanents.Count > 0);
        foreach (IPermanent permanent in permanents)
        {
            // Without a template no row can be made, so the first failure ends the loop.
            if (statusRow?.Make<ProfileView>(statusRoot) is not { } row)
                return;
            row.SetIcon(permanent.GetArtwork());
            row.SetName(Permanent.NameWithStacks(permanent));
            row.SetDescription(permanent.GetDescriptionDisplay());
            statusRows.Add(row);
        }
    }

    public void SetSkills(List<SkillProfile>? skills)
    {
        ClearSkills();
        this.skills.AddRange(skills ?? []);
        this.skills.ForEach(skill => skill.ShowInside(skillsRoot));
    }

    public void ClearSkills() => skills.TrashAll();
}

/// <summary>An enemy and everything that it can do.</summary>
class EnemyWindow : BaseWindow<EnemyWindowModel, EnemyWindowView>
{
    readonly AiCharacter? enemy;
    readonly AiCharacterModel? enemyModel;

    public EnemyWindow(AiCharacter? enemy) : base(new EnemyWindowModel()) => (this.enemy, enemyModel) = (enemy, enemy?.Model);

    public EnemyWindow(AiCharacterModel? enemyModel) : this(enemyModel, new EnemyWindowModel()) { }

    public EnemyWindow(AiCharacterModel? enemyModel, EnemyWindowModel? model, EnemyWindowView? view = null) : base(model, view)
    {
        this.enemyModel = enemyModel;
        // Skills, statuses and numbers are read from a character, so a bare model gets one of its
        // own. It is separate from any fighter in play and shows nothing of that fighter's present
        // state.
        enemy = enemyModel == null ? null : new AiCharacter(enemyModel, ECharacterAlliance.Enemy);
    }

    /// <summary>
    /// Built at the first use and then kept, so DisableSkills and the view work on the same
    /// profiles. It is null without a model, and the callers skip it then.
    /// </summary>
    public List<SkillProfile>? Skills => enemyModel == null ? null : field ??= [.. SkillsOf(enemy)];

    /// <summary>What the window shows must not act any more.</summary>
    public void DisableSkills() => Skills?.ForEach(skill => skill.DisableSkill());

    public override void RefreshView()
    {
        base.RefreshView();
        if (ShownView is not { } view)
            return;
        // Without a model the name, category, race and figure are left untouched.
        if (enemyModel != null)
            view.SetEnemyBio(enemyModel);
        view.Sheet?.Show(enemy);
        view.SetStatuses([.. enemy?.GetPermanentCollection().GetEntities() ?? []]);
        // The scroller is set before SetSkills shows the profiles.
        Skills?.ForEach(skill => skill.SetScroller(view.SkillScroller));
        view.SetSkills(Skills);
    }

    protected override void OnTrashView()
    {
        ShownView?.ClearSkills();
        ShownView?.SetArt(null);
    }

    /// <summary>
    /// Options that yield no CharacterSkill, null included, are dropped by OfType.
    /// </summary>
    static IEnumerable<SkillProfile> SkillsOf(AiCharacter? enemy)
        => enemy?.SkillOptions.Select(option => option.GetSkill(enemy)).OfType<CharacterSkill>().Select(skill => new SkillProfile(skill)) ?? [];
}
