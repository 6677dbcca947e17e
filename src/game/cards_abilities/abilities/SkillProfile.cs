/*
 * Turns a character's skill into a row with icon, name and explanation. Both constructors read the
 * skill once into a new SkillProfileModel, so renaming the skill later does not change an existing
 * row. The details pass through ParseDetails on the way in, which means the model's description
 * already holds formatted text.
 */
namespace Teka.Abilities;

class SkillProfileModel(string id, Sprite? icon, string name, string description = "") : EntityModel(id, name, description)
{
    public Sprite? Icon { get; } = icon;
}

/// <summary>A row of the enemy window: one skill with its explanation.</summary>
class SkillProfile : Entity<SkillProfileModel, SkillProfileView>, IClickableEntity, IDraggableEntity
{
    /// <summary>
    /// A skill without a model hands null to ParseDetails, which accepts it.
    /// </summary>
    public SkillProfile(CharacterSkill skill) : base(new SkillProfileModel(skill.GetID(), skill.GetArtwork(), skill.GetName(), ParseDetails(skill.Model?.Details))) { }

    public SkillProfile(CharacterSkillModel skillModel) : base(new SkillProfileModel(skillModel.ID, skillModel.Artwork, skillModel.Name, ParseDetails(skillModel.Details))) { }

    /// <summary>
    /// Order matters: custom tags are applied first and keywords are coloured in the result, so the
    /// colouring works on converted text and not on raw tags.
    /// </summary>
    public static string ParseDetails(string? text) => RichText.ColorizeKeywords(RichText.ApplyCustomTags(text));

    public void SetScroller(ScrollView? scrollView) { }
    public void DisableSkill() { }
    public override void RefreshView() { }
    public void OnTap(TapEvent tap) { }
    public void OnDoubleTap(DoubleTapEvent doubleTap) { }
    public void OnLongTapRelease(LongTapEvent longTap) { }
    public void OnPointerEnter(PointerEnterEvent pointerEnter) { }
    public void OnPointerExit(PointerExitEvent pointerExit) { }
    public void OnLongPress(PointerDownEvent? press) { }
    public void OnDragBegin(DragBeginEvent dragBegin) { }
    public void OnDragStay(DragStayEvent dragStay) { }
    public void OnDragEnd(DragEndEvent dragEnd) { }
}

class SkillProfileView : EntityView
{
    public void SetIcon(Sprite? sprite) { }
    public void SetName(string text) { }
    public void SetDescription(string text) { }
}
