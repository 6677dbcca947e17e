namespace Teka.Cards;

/// <summary>A card of the run. This file says what it is and where it goes, the other parts how it is played and shown.</summary>
partial class Card(CardModel? model) : Playable<CardModel, CardView>(model), IUpgradeable, IDraggableEntity
{
    /// <summary>None for a card that cannot be played.</summary>
    public LinkableStat? Cost => null;
    /// <summary>The energy that was there when the card was last shown or played.</summary>
    public VitalStat EnergyUsage { get; } = new("EnergyUsage", EStat.EnergyUsage, 0, 0, true);
    public int UnlockLevel => Model?.UnlockLevel ?? 0;

    public static CardSaveData? ToSaveData(Card? card) => null;

    public ECardType GetCardType() => Model?.Type ?? ECardType.None;
    public EHero GetCategory() => Model?.Category ?? EHero.None;
    public EUpgradeType GetUpgradeType() => Model?.UpgradeType ?? EUpgradeType.None;
    public BaseMatch? GetPlayRequirements() => Model?.PlayRequirements;
    public bool IsUpgradable() => Model?.IsUpgradable ?? false;
    public virtual bool IsUpgraded() => Model?.IsUpgraded ?? false;
    public bool IsInnate() => Model?.Innate ?? false;
    public CardModel? GetUpgrade() => null;
    public CardModel? GetDowngrade() => null;
    public override string GetPickupType() => CardUtils.GetTypeName(GetCardType());
    public override SceneObject? GetPickupGoal() => null;
    public Sprite? GetUsabilityFrame() => CardAssets.GetUsabilityFrame(this);

    public override void SetUser(IAbilityUser? user) { }
    public void SetCost(LinkableStat? cost, StatLinker? costLink = null) { }
    /// <summary>A throw-away copy that a replay plays; it never reaches a pile.</summary>
    public Card MakeTemporaryCopy() => new(Model);
    public IEnumerator<Wait> ModifyCost(BaseModifier modifier) { yield break; }
    public IEnumerator<Wait> ClearCost(EEffectAffinity affinity) { yield break; }
    public virtual IEnumerator<Wait> Upgrade(int levels) { yield break; }
    public IEnumerator<Wait> Upgrade(int levels, BaseDuration? duration) { yield break; }
    public IEnumerator<Wait> Downgrade(int levels) { yield break; }
    public IEnumerator<Wait> Downgrade(int levels, BaseDuration? duration) { yield break; }
    public override void Replace(string id) { }
    public override void Replace(ERarity rarity, IntRange upgradeRange) { }
    public override void Replace(AbilityContainerModel? newModel) { }
    public override IEnumerator<Wait> Replicate(int replications) { yield break; }

    public IEnumerator<Wait> MoveTo(EZone goal, ETargetSelection anchor, int offset = 0, float waitRatio = 0.45f, bool triggerAbilities = true, bool animateTrail = true) { yield break; }
    public void EnterZone(EZone targetZone, ETargetSelection anchor, int offset = 0) { }
    public void LeaveZone() { }
    /// <summary>Ends a move in progress at its goal, before a save.</summary>
    public void EndMove() { }

    public override bool CanObtain() => false;
    protected override bool EndObtain() => false;
    public void ForceObtain() { }
    public void ObtainCleanup() { }
    protected override void Dispose() { }
}
