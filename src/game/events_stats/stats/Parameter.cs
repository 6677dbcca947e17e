/*
 * Ties a character's stat to the badge that displays it. ParameterModel carries the texts and the
 * two icons, ViewableStat takes its name and icons from such a model, and Parameter is the
 * clickable entity that joins the model to a ParameterView and keeps references to the stat and
 * its character. The model, stat and character may each be null, so check them before use.
 */
namespace Teka.StatSystem;

/// <summary>
/// The name goes to the base twice, as id and as name, so two models with equal names also share an
/// id.
/// </summary>
class ParameterModel(string name, string description, string downDescription, Sprite? upIcon, Sprite? downIcon) : EntityModel(name, name, description)
{
    public Sprite? UpIcon { get; } = upIcon;
    public Sprite? DownIcon { get; } = downIcon;
    public string DownDescription { get; } = downDescription;
}

/// <summary>A stat that a character shows as a badge.</summary>
class ViewableStat(ParameterModel? model, ICharacter? character, EStat type, int value) : CharacterStat(model?.Name ?? "", type, value)
{
    public Parameter? Parameter => null;
    /// <summary>
    /// Both icons are looked up in the model at each read, and without a model they are null while
    /// the stat's name becomes an empty string.
    /// </summary>
    public Sprite? UpIcon => model?.UpIcon;
    public Sprite? DownIcon => model?.DownIcon;
    protected ICharacter? Character { get; } = character;
}

/// <summary>The badge of a stat below a character.</summary>
class Parameter(ParameterModel? model, ViewableStat? stat, ICharacter? character) : Entity<ParameterModel, ParameterView>(model), IClickableEntity
{
    protected ViewableStat? ViewStat { get; } = stat;
    protected ICharacter? Character { get; } = character;
    public SceneObject? Root => null;
    public Sprite? Icon => null;

    public void Enable() { }
    public void Disable() { }
    public void FullDisable() { }
    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    public virtual void OnTap(TapEvent tap) { }
    public virtual void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public virtual void OnLongTapRelease(LongTapEvent longTap) { }
    public virtual void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public virtual void OnPointerExit(PointerExitEvent pointerExit) { }
    public virtual void OnLongPress(PointerDownEvent? press) { }
}

class ParameterView : EntityView
{
    public void SetName(string text) { }
    public void SetDescription(string text) { }
    public void SetIcon(Sprite? sprite) { }
    public void ChangeTotalValue(int value) { }
    public void ShowValue() { }
    public void HideTotalValue() { }
    public void SetBuffValue(int value) { }
    public void SetDebuffValue(int value) { }
    public void SetMultiplier(int multiplier) { }
    public bool ToggleDetails(bool left) => false;
    public void ShowDetails(bool left) { }
    public void HideDetails() { }
    public void Highlight() { }
    public void UnHighlight() { }
}
