/*
 * Raises card plays as events and checks the combo that the static Combo class counts from them.
 * Its state is shared between tests, so each case enables it first and disables it at the end,
 * which also sets it back to None and 0.
 */
namespace Tests.Abilities;

public class ComboTests : Fixture
{
    /// <summary>
    /// Slash and blunt attacks count as one kind. A card of another kind starts again at 1 and
    /// empties the old counter. Counts of 1 and 2 are level 1, 5 is level 2 and 10 is level 3.
    /// </summary>
    [Theory]
    [InlineData("Attack_Slash Attack_Blunt", ECardType.Attack, 2, EStat.AttackCombo, 2, 1)]
    [InlineData("Attack_Slash Attack_Blunt Skill", ECardType.Skill, 1, EStat.AttackCombo, 0, 1)]
    [InlineData("Curse Curse", ECardType.Curse, 2, EStat.Gold, 0, 1)]
    [InlineData("Power Power Power Power Power", ECardType.Power, 5, EStat.AssistCombo, 5, 2)]
    [InlineData("Skill Skill Skill Skill Skill Skill Skill Skill Skill Skill", ECardType.Skill, 10, EStat.SkillCombo, 10, 3)]
    public void Cards_of_one_kind_in_a_row_are_a_combo(string cards, object type, int count, object counter, int counted, int level)
    {
        List<ComboUpEvent> ups = Hear<ComboUpEvent>();
        Combo.Enable();
        foreach (string card in cards.Split(' '))
            GameEvents.RaiseEvent(new EnqueueCardPlayEvent(Card(Enum.Parse<ECardType>(card))));
        Assert.Equal(((ECardType)type, count, level), (Combo.ComboType, Combo.ComboCount, Combo.GetComboLevel()));
        Assert.Equal(counted, Combo.GetComboCounter((EStat)counter).CurrentValue);
        Assert.Equal(count, ups[^1].ComboCount);
        Combo.Disable();
        // Once disabled, Combo no longer hears cards, so this one starts nothing.
        GameEvents.RaiseEvent(new EnqueueCardPlayEvent(Card(ECardType.Skill)));
        Assert.Equal((ECardType.None, 0), (Combo.ComboType, Combo.ComboCount));
    }

    static Card Card(ECardType type) => new(new("card", "Card", null, "", 0, ERarity.Common, type, EHero.Neutral, "1", null, "", null, null, 0));
}
