/*
 * Shows one enemy in a window, with a view that takes its bio, art and skills. The constructors
 * that get no window model make one with the default title.
 */
namespace Teka.UI;

class EnemyWindowModel(string? title, WindowButton? cancelButton = null, WindowButton? acceptButton = null) : BaseWindowModel(title, cancelButton, acceptButton)
{
    public EnemyWindowModel() : this("敵詳細") { }
}

class EnemyWindowView : BaseWindowView
{
    public ScrollView? SkillScroller => null;
    public void SetEnemyBio(AiCharacterModel? enemy) { }
    public void SetArt(AiCharacterModel? enemy) { }
    public void SetSkills(List<SkillProfile>? skills) { }
    public void ClearSkills() { }
}

/// <summary>An enemy and everything that it can do.</summary>
class EnemyWindow : BaseWindow<EnemyWindowModel, EnemyWindowView>
{
    public EnemyWindow(AiCharacter? enemy) : base(new EnemyWindowModel()) { }

    /// <summary>
    /// Goes on to the constructor below with a new model and no view, so the base receives null for
    /// the view.
    /// </summary>
    public EnemyWindow(AiCharacterModel? enemyModel) : this(enemyModel, new EnemyWindowModel()) { }

    public EnemyWindow(AiCharacterModel? enemyModel, EnemyWindowModel? model, EnemyWindowView? view = null) : base(model, view) { }

    public List<SkillProfile>? Skills => null;
    public void DisableSkills() { }
    public override void RefreshView() { }
    protected override void OnTrashView() { }
}
