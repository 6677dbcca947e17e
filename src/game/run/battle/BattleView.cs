/*
 * Gives the parts of the battle screen as properties and its buttons, titles and displays as
 * commands. It has no fields: each property works out its answer when read, and no command leaves
 * anything behind for a later read. ManaOrb is built the same way for a single point of energy.
 */
namespace Teka.Encounters;

class BattleView : EncounterView, ISingletonView
{
    public HandView? HandView => null;
    public CardPileView? DiscardView => null;
    public CardPileView? ExileView => null;
    public PlayStackView? PlayStackView => null;
    public HeroGroupView? HeroView => null;
    public EnemyGroupView? EnemyView => null;
    public EnemyGroupView? HugeEnemyView => null;
    public Canvas? EnemyCanvas => null;
    public Canvas? HeroCanvas => null;
    /// <summary>
    /// Empty and not null, so a caller can loop over it without a check.
    /// </summary>
    public IReadOnlyList<ManaOrb> EnergyOrbs => [];
    public SceneObject? Battlefied => null;
    public SceneObject? EnergyRoot => null;
    public SceneObject? LootCenter => null;
    public SceneObject? EndTurnTransform => null;
    /// <summary>
    /// Built with the same two values as Battle.Tempo but independent of it, so a change to one has
    /// to be repeated in the other if they are to agree.
    /// </summary>
    public BattleTempo Tempo => new(1, 1);
    public Canvas? EnergyCanvas => null;
    public Canvas? EndTurnCanvas => null;
    public Canvas? LootCanvas => null;
    public Canvas? LeaveCanvas => null;
    /// <summary>
    /// A new list at each read: what a caller adds to it is gone at the next.
    /// </summary>
    public List<Canvas> DropItemCanvasList => [];
    public EntitySlideView? EntitySlideView => null;
    public EntityGridView? EntityGridView => null;

    public void EnableEndTurn() { }

    public void DisableEndTurn() { }

    /// <summary>
    /// A constant, as is Battle.IsEndTurnEnabled, which answers without asking this view.
    /// </summary>
    public bool IsEndTurnEnabled() => false;

    public void ShowEndTurn() { }

    public void HideEndTurn() { }

    public void EnableLeaveButton() { }

    public void DisableLeaveButton() { }

    public void HideLeaveButton() { }

    public void ShowLeaveButton() { }

    public void ShowConfirmPlay() { }

    public void HideConfirmPlay() { }

    public void ShowTitle() { }

    public void HideTitle() { }

    public void ShowHomebar(bool show) { }

    public void ConfirmLeave() { }

    public void OnCofirmPlay() { }

    public void SetEnergy(int currentEnergy) { }

    public void PreviewEnergyCost(Card card) { }

    public void RefreshEnergy() { }

    public void SetComboCount(ECardType cardType, int count) { }

    public void TintComboBackground(Colour color) { }

    public void TintComboText(Colour color) { }

    public override SceneObject? GetVFXTransform() => null;
}

/// <summary>One point of the energy display.</summary>
class ManaOrb : EntityView
{
    public Image? CurrentIcon => null;
    public bool IsOn => false;

    public void TurnOn(Sprite? icon) { }

    public void TurnOff() { }

    public void SetIcon(Sprite? icon) { }
}
