/*
 * Carries a potion onto the belt and off it again. EndObtain checks the space, adds the potion to
 * the inventory and starts its listeners. It goes by one of two ways, DoConsume after a play or
 * ThrowAway after a disposal; both mark it as spent, play the same animation and finish in Leave,
 * which ends the listeners and removes the view. Only Consume triggers the abilities for
 * OnConsume.
 */
namespace Teka.Pickups;

class PotionModel(string? id, string? name, Sprite? sprite, string? description, int price, ERarity rarity, string? visualEffect, string? soundEffect,
    List<AbilityModel>? abilities, BaseMatch? playRequirements, BaseMatch? unlockCondition) : PickupModel(id, name, sprite, description, price, rarity, abilities, unlockCondition)
{
    public string? VisualEffect { get; } = visualEffect;
    public string? SoundEffect { get; } = soundEffect;
    public BaseMatch? PlayRequirements { get; } = playRequirements;
}

/// <summary>Is used once, in a battle, from the belt. This file is its way onto the belt and off it, the other one its use.</summary>
partial class Potion : Playable<PotionModel, PotionView>
{
    public const int MaxCapacity = 5;

    /// <summary>The part of the animation after which a potion is gone.</summary>
    const float ConsumeShare = 0.9f;

    /// <summary>Used up or thrown away; only its last animation still runs.</summary>
    bool isSpent;

    public Potion(PotionModel? model) : base(model) { }

    public Potion(PotionModel? model, PotionView? view) : base(model, view) { }

    /// <summary>The belt's room for this potion: others that are on their way have their places already.</summary>
    public bool HasRoom => PlayerInventory.GetPotionSpace() - Pickup.CountArriving(this) >= 1;

    public override string GetPickupType() => "ポーション";
    public override SceneObject? GetPickupGoal() => (PlayerInventory.PotionBelt?.GetRawView() as PotionBeltView)?.ToggleTransform;
    /// <summary>
    /// With two free places and one other potion on its way, HasRoom sees 2 - 1 = 1 and allows this
    /// one; with two on their way it sees 0 and refuses.
    /// </summary>
    public override bool CanObtain() => HasRoom && Player.Hero?.IsActionDisabled<Obtain<Potion>>() != true;

    protected override bool EndObtain()
    {
        // Asked again on arrival, now without those still on their way. On false the potion is
        // neither added nor given listeners.
        if (PlayerInventory.GetPotionSpace() < 1)
            return false;
        EnableSorting(ESortingLayer.HUD, 1);
        RefreshView();
        PlayerInventory.AddPotion(this);
        RefreshUsable();
        Listen<ConfirmDisposeEvent>(OnConfirmDispose);
        Listen<EarlyTurnStartEvent>(OnTurnStart);
        Listen<CombatEndEvent>(OnCombatEnd);
        Animate("Pickup");
        if (InGame.IsNewItem(this))
            InGame.AddSeenItem(GetID());
        return true;
    }

    public IEnumerator<Wait> DoConsume()
    {
        // A second call ends here, so the abilities and the event are not set off twice.
        if (isSpent)
            yield break;
        // Set before the wait, so that the potion can be neither played nor thrown away during its
        // animation.
        isSpent = true;
        yield return Wait.For(WaitForAnimation("Consume", ConsumeShare));
        Consume();
    }

    public virtual void Consume()
    {
        // Off the belt first, so the abilities run when the inventory no longer holds it.
        PlayerInventory.RemovePotion(this);
        TriggerAbilities(ETriggerCategory.OnConsume);
        Raise(new ConsumeEvent<Potion>(this));
        Leave();
    }

    protected override void Dispose() => GameTick.RunCoroutine(ThrowAway());

    IEnumerator<Wait> ThrowAway()
    {
        isSpent = true;
        // Gives up its place before the animation, unlike a played potion, which keeps it until
        // Consume.
        PlayerInventory.RemovePotion(this);
        yield return Wait.For(WaitForAnimation("Consume", ConsumeShare));
        Leave();
    }

    void Leave()
    {
        StopListening<ConfirmDisposeEvent>(OnConfirmDispose);
        StopListening<EarlyTurnStartEvent>(OnTurnStart);
        StopListening<CombatEndEvent>(OnCombatEnd);
        StopListening<ShowDetailsEvent>(OnShowDetails);
        PlayerInventory.ClosePotions();
        TrashView();
    }

    public override void Replace(string id) => Replace(DatabaseManager.Find<PotionModel>(id));

    public override void Replace(ERarity rarity, IntRange upgradeRange)
    {
        // The search comes before the disposal, so the old potion stays when no model of that
        // rarity is found.
        if (DatabaseManager.FindRandom<PotionModel>(new PotionMatch(rarity)) is not { } model)
            return;
        Dispose();
        new Potion(model).ObtainImmediate();
    }

    public override IEnumerator<Wait> Replicate(int replications) => PickupCopies.Obtain(this, EZone.PotionZone, replications);

    /// <summary>The player has pressed the button that throws it away.</summary>
    void OnConfirmDispose(ConfirmDisposeEvent confirm)
    {
        // Each potion on the belt hears this event; the source view tells whose button was
        // pressed.
        if (AttachedView is not { } view || confirm.SourceView != view || IsInUse)
            return;
        // Off before the action is posted, so that a second press cannot post another one.
        view.EnableDispose(false);
        BaseAction.PostImmediate(new Dispose<Potion>(Player.Hero, new Target(this), false));
    }
}
