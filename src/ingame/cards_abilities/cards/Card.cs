/*
 * Derives a card's cost, type and abilities from its model and changes them by swapping that
 * model. Upgrade, Downgrade and the Replace overloads all end in Replace(AbilityContainerModel),
 * which reads the cost anew and refreshes the view. SetUser completes the cost of cards that take
 * all energy, as that needs the energy stat of a user. Cards that belong to the active deck are
 * silenced during a battle, whether they get their user or join the deck then.
 */
namespace Teka.Cards;

/// <summary>A card of the run. This file says what it is and what it can become; where it goes, how it is played and how it is shown have a file each.</summary>
partial class Card : Playable<CardModel, CardView>, IUpgradeable, IDraggableEntity
{
    /// <summary>A throw-away copy through which another card is played once more.</summary>
    bool isTemporaryCopy;

    public Card(CardModel? model) : base(model)
    {
        CurrentZone = EZone.None;
        Cost = ReadCost();
    }

    /// <summary>None for a card that cannot be played.</summary>
    public LinkableStat? Cost { get; private set; }
    /// <summary>The energy that was there when the card was last shown or played.</summary>
    public VitalStat EnergyUsage => field ??= new("EnergyUsage", EStat.EnergyUsage, Player.Hero?.Energy?.MaxValue ?? 0, 0, true);
    public int UnlockLevel => Model?.UnlockLevel ?? 0;

    /// <summary>
    /// A trigger that is missing is saved as a countdown of 0, and a card without a cost as an
    /// empty list of modifiers.
    /// </summary>
    public static CardSaveData? ToSaveData(Card? card) => card == null ? null : new()
    {
        ID = card.GetID(),
        Abilities = card.GetAbilities().ConvertAll(ability => new AbilitySaveData { ID = ability.ID, TriggerCountdown = ability.Trigger?.GetCountdown() ?? 0 }),
        IsEnabled = card.GetIsEnabled(),
        CostModifiers = card.Cost?.GetModifiers().ConvertAll(modifier => new ModifierSave(modifier).GetSaveData()!) ?? [],
    };

    public ECardType GetCardType() => Model?.Type ?? ECardType.None;
    public EHero GetCategory() => Model?.Category ?? EHero.None;
    public EUpgradeType GetUpgradeType() => Model?.UpgradeType ?? EUpgradeType.None;
    public BaseMatch? GetPlayRequirements() => Model?.PlayRequirements;
    public bool IsUpgradable() => Model?.IsUpgradable ?? false;
    public virtual bool IsUpgraded() => Model?.IsUpgraded ?? false;
    public bool IsInnate() => Model?.Innate ?? false;
    public CardModel? GetUpgrade() => DatabaseManager.Find<CardModel>(Model?.Upgrade);
    /// <summary>
    /// Null ends the loop in Downgrade, so a card never falls below its first version.
    /// </summary>
    public CardModel? GetDowngrade() => IsUpgraded() ? DatabaseManager.Find<CardModel>(Model?.Downgrade) : null;
    /// <summary>A card that has learned something keeps the line of its first version, unless it has one of its own.</summary>
    public override string GetFlavour() => base.GetFlavour() is { Length: > 0 } own ? own : DatabaseManager.Find<CardModel>(GetID().TrimEnd('+'))?.Flavour ?? "";

    public override string GetPickupType() => CardUtils.GetTypeName(GetCardType());
    public override SceneObject? GetPickupGoal() => Player.Deck?.GetTransform();
    public Sprite? GetUsabilityFrame() => CardAssets.GetUsabilityFrame(this);

    public override void SetUser(IAbilityUser? user)
    {
        base.SetUser(user);
        KeepStillInBattle();
        // Linked here and not in the constructor, where no user is known yet. The null check keeps
        // a second call from replacing a cost that exists.
        if (Cost == null && Model?.CostsAllEnergy == true)
            SetCost(NewCost(0), user?.GetStatCollection()?.GetStat(EStat.Energy));
    }

    /// <param name="costLink">What the cost always equals.</param>
    public void SetCost(LinkableStat? cost, BaseStat? costLink = null)
    {
        Cost = cost;
        AttachedView?.ShowCost(cost != null);
        // The cost then follows the linked stat: with 3 energy it is 3, and it falls as energy is
        // spent.
        if (costLink != null)
            cost?.AddLinker(new StatLinker(costLink, ELinkType.Substitution, 1));
    }

    /// <summary>A throw-away copy that a replay plays; it never reaches a pile.</summary>
    public Card MakeTemporaryCopy()
    {
        // Built from the current model, so upgrades carry over but modifiers on the cost do not.
        // The recorded energy is handed on, so the replay counts with the same amount as the first
        // play.
        var copy = new Card(Model) { isTemporaryCopy = true };
        copy.SetUser(GetUser());
        copy.EnergyUsage.CurrentValue = EnergyUsage.CurrentValue;
        return copy;
    }

    public IEnumerator<Wait> ModifyCost(BaseModifier modifier)
    {
        // This cost mirrors the energy, so a modifier has no place on it.
        if (Model?.CostsAllEnergy == true)
            yield break;
        // A card without a cost starts from 0, so that the modifier has something to act on.
        if (Cost == null)
            SetCost(NewCost(0));
        int before = Cost!.Value;
        Cost.AddModifier(modifier);
        // Compares real values, not the modifier: going from 2 to 1 gives -1 and plays "CostDown",
        // and a modifier without effect plays nothing.
        int change = Cost.Value - before;
        if (change != 0)
            yield return Wait.For(WaitForAnimation(change > 0 ? "CostUp" : "CostDown"));
        RefreshView();
    }

    public IEnumerator<Wait> ClearCost(EEffectAffinity affinity)
    {
        Cost?.ClearModifiers(affinity);
        // Takes back the cost of 0 that ModifyCost gave to a card that has none by nature.
        if (Model?.IsNoCost == true)
            SetCost(null);
        RefreshView();
        yield return default;
    }

    public virtual IEnumerator<Wait> Upgrade(int levels)
    {
        CardModel? next = GetUpgrade();
        if (next == null)
            yield break;
        // The next model is looked up again after each swap. Asked for 3 levels with one upgrade
        // left, the loop stops after one. Abilities trigger after the swap, so it is those of the
        // new version that answer.
        for (; levels > 0 && next != null; levels--)
        {
            Replace(next);
            next = GetUpgrade();
            TriggerAbilities(ETriggerCategory.OnUpgrade);
            Raise(new UpgradeEvent<Card>(this));
        }
        if (GameState.IsOngoing(EGameState.Battling) && Hand.Has(this))
            yield return Wait.For(WaitForAnimation("Upgrade"));
        RefreshView();
    }

    /// <summary>For a while only, where there is a duration.</summary>
    public IEnumerator<Wait> Upgrade(int levels, BaseDuration? duration)
    {
        if (!IsUpgradable())
            yield break;
        yield return Wait.For(Upgrade(levels));
        // Without a duration the upgrade stays. The way back runs as a coroutine of its own,
        // because this one has long ended by then.
        duration?.Start(() => GameTick.RunCoroutine(Downgrade(levels)));
    }

    public IEnumerator<Wait> Downgrade(int levels)
    {
        CardModel? previous = GetDowngrade();
        if (previous == null)
            yield break;
        // Unlike Upgrade, this triggers no abilities and raises no event for the steps it takes.
        for (; levels > 0 && previous != null; levels--)
        {
            Replace(previous);
            previous = GetDowngrade();
        }
        yield return default;
        RefreshView();
    }

    /// <inheritdoc cref="Upgrade(int, BaseDuration?)"/>
    public IEnumerator<Wait> Downgrade(int levels, BaseDuration? duration)
    {
        if (!IsUpgraded())
            yield break;
        yield return Wait.For(Downgrade(levels));
        duration?.Start(() => GameTick.RunCoroutine(Upgrade(levels)));
    }

    /// <summary>Without an id it becomes any card as rare and of the same heroine.</summary>
    public override void Replace(string id)
        => Replace(string.IsNullOrEmpty(id)
            ? DatabaseManager.FindRandom<CardModel>(new CardMatch(GetRarity(), GetCategory(), ECardType.Any, EUpgradeType.NotUpgraded))
            : DatabaseManager.Find<CardModel>(id));

    public override void Replace(ERarity rarity, IntRange upgradeRange) => Replace(DatabaseManager.FindRandom<CardModel>(new CardMatch(rarity)));

    public override void Replace(AbilityContainerModel? newModel)
    {
        // A search that found nothing passes null and ends here, leaving the card as it was.
        if (newModel is not CardModel)
            return;
        // The model has to be set first, since ReadCost reads from it. The cost is a new stat, so
        // earlier modifiers are gone.
        SetModel(newModel);
        Cost = ReadCost();
        if (Hand.IsInPreview(this))
            EndPreview();
        base.Replace(newModel);
        RefreshView();
        if (Hand.IsInPreview(this))
            RefreshPreview();
    }

    public override IEnumerator<Wait> Replicate(int replications)
    {
        yield return default;
        if (ZoneManager.GetZone<CardZone>(CurrentZone) is not { } zone || !zone.HasSpace())
            yield break;
        // Asked for 3 copies with room for 2, a limited zone gets 2; an unlimited one gets all 3.
        int count = zone.Group?.IsLimited() == true ? Math.Min(replications, zone.GetRemainingSpace()) : replications;
        var copies = new List<ITargetable>();
        for (int i = 0; i < count; i++)
        {
            var copy = new Card(Model);
            copy.SetUser(GetUser());
            copies.Add(copy);
        }
        // One action moves all the copies together. They have no zone until it runs.
        if (copies.Count > 0)
            BaseAction.Post(new MoveCardAction(GetUser(), new Target(copies), new Target(CurrentZone, ETargetSelection.Top), copies.Count, false, true));
    }

    /// <summary>
    /// Without a heroine nothing forbids it, so the answer is yes.
    /// </summary>
    public override bool CanObtain() => Player.Hero?.GetRestrictions().IsDisabled<Obtain<Card>>() != true;

    public void ForceObtain() => EndObtain();

    /// <summary>Joins the deck of the run. Answers whether it was not there before.</summary>
    protected override bool EndObtain()
    {
        if (AttachedView is { IsActive: true })
            RefreshView();
        // Marked as seen before the deck is checked, so a card that does not join counts as seen
        // too.
        if (InGame.IsNewItem(this))
            InGame.AddSeenItem(GetID());
        // False stands both for a card already in the deck and for there being no active deck.
        if (Deck.GetActiveDeck() is not { } deck || deck.Contains(this))
            return false;
        deck.Add(this);
        CurrentZone = EZone.DungeonDeck;
        KeepStillInBattle();
        return true;
    }

    /// <summary>While a battle plays with copies, the deck itself hears nothing.</summary>
    void KeepStillInBattle()
    {
        // Must run after the card is in the deck; for any other card, such as a copy in battle, it
        // does nothing.
        if (GameState.IsOngoing(EGameState.Battling) && Deck.GetActiveDeck()?.Contains(this) == true)
            DisableAbilities();
    }

    protected override void Dispose()
    {
        Deck.GetActiveDeck()?.Remove(this);
        TrashView();
    }

    static SecondaryStat NewCost(int value) => new("EnergyCost", EStat.EnergyCost, value);

    /// <summary>
    /// A text that is no whole number, or none at all, gives null, which IsPlayable reads as
    /// unplayable.
    /// </summary>
    SecondaryStat? ReadCost() => int.TryParse(Model?.Cost, out int number) ? NewCost(number) : null;
}
