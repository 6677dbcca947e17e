/*
 * Shows one skill as a row with icon, name, explanation and numbers. The constructor copies the
 * first three into a SkillProfileModel, while the numbers are read from the skill at each
 * RefreshView. Long presses go on to the skill, and drags to the ScrollView given by SetScroller;
 * until one is set, drags have no effect.
 */
namespace Teka.Abilities;

class SkillProfileModel(string id, Sprite? icon, string name, string description = "") : EntityModel(id, name, description)
{
    public Sprite? Icon { get; } = icon;
}

/// <summary>A row of the enemy window: one skill with its explanation.</summary>
class SkillProfile : Entity<SkillProfileModel, SkillProfileView>, IClickableEntity, IDraggableEntity
{
    readonly CharacterSkill skill;
    ScrollView? skillScroller;

    public SkillProfile(CharacterSkill skill) : base(new SkillProfileModel(skill.GetID(), skill.GetArtwork(), skill.GetName(), ParseDetails(skill.Model?.Details))) => this.skill = skill;

    /// <summary>
    /// Serves a skill that belongs to no enemy in battle; GetIntentText then asks AiCharacter.Dummy
    /// about seals.
    /// </summary>
    public SkillProfile(CharacterSkillModel skillModel) : this(new CharacterSkill(AiCharacter.Dummy, skillModel)) { }

    /// <summary>
    /// CharacterSkill takes the text of its details panel from here too, so a change shows in both
    /// places. Keywords are coloured in the text that the custom tags have yielded.
    /// </summary>
    public static string ParseDetails(string? text) => RichText.ColorizeKeywords(RichText.ApplyCustomTags(text));

    public void SetScroller(ScrollView? scrollView) => skillScroller = scrollView;

    /// <summary>What is only shown must not act.</summary>
    public void DisableSkill() => skill.DisableAbilities();

    public override void RefreshView()
    {
        if (AttachedView is not { } view)
            return;
        view.SetIcon(Model?.Icon);
        view.SetName(Model?.Name ?? "");
        view.SetDescription(Model?.Description ?? "");
        view.SetNumbers(skill.GetIntentText());
    }

    /// <summary>
    /// With an EnemyWindow open the skill falls back on its base handling; otherwise it toggles its
    /// own details.
    /// </summary>
    public void OnLongPress(PointerDownEvent? press) => skill.OnLongPress(press);

    // A drag over a row scrolls the list.

    public void OnDragBegin(DragBeginEvent dragBegin)
    {
        if (dragBegin.EventData is { } pointer)
            skillScroller?.OnDragBegin(pointer);
    }

    public void OnDragStay(DragStayEvent dragStay)
    {
        // The list stays still while the skill shows its keywords. Begin and end are not held
        // back, so the scroller hears the end of a drag even if the keywords opened during it.
        if (dragStay.EventData is { } pointer && !skill.IsShowingKeywords())
            skillScroller?.OnDragMove(pointer);
    }

    public void OnDragEnd(DragEndEvent dragEnd)
    {
        if (dragEnd.EventData is { } pointer)
            skillScroller?.OnDragEnd(pointer);
    }
}

class SkillProfileView : EntityView
{
    [Authored] protected Image? SkillIcon { get; set; }
    [Authored] protected Label? SkillName { get; set; }
    [Authored] protected Label? SkillDescription { get; set; }
    /// <summary>What would stand on its tag.</summary>
    [Authored] protected Label? SkillNumbers { get; set; }

    public void SetNumbers(string text) => SkillNumbers.Write(text);
    public void SetIcon(Sprite? sprite) => SkillIcon.Picture(sprite);
    public void SetName(string text) => SkillName.Write(text);
    public void SetDescription(string text) => SkillDescription.Write(text);
}
