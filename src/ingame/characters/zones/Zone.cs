/*
 * Puts a common face on the places of the game, so that targets can draw from one without knowing
 * what lies in it. BaseZone is that face; Zone passes the work on to a group and keeps each
 * entity's zone mark in step, with Add and Insert setting it and Remove taking it away. Select
 * reads without taking anything out. CardZone widens the hand by the cards in play, and the
 * remaining classes settle the entity type.
 */
namespace Teka.Zones;

/// <summary>A place of the game and who is in it.</summary>
abstract class BaseZone(EZone zoneType, SceneObject? zoneRoot = null)
{
    public EZone ZoneType { get; } = zoneType;
    public SceneObject? ZoneRoot { get; } = zoneRoot;

    public abstract List<BaseEntity> GetEntities();
    public abstract void Clear();
    public abstract List<ITargetable> Select(ETargetSelection selection, int amount, BaseMatch? condition, int offset);
    public ITargetable? Select(ETargetSelection selection) => Select(selection, 1, null, 0).FirstOrDefault();
    /// <summary>
    /// All ignores the amount, so the 1 is no limit.
    /// </summary>
    public virtual List<ITargetable> GetSelectables(BaseMatch? targetCondition) => Select(ETargetSelection.All, 1, targetCondition, 0);
    public abstract int GetSize();
    public abstract void Inspect();
    public abstract void Uninspect();
    public abstract bool HasSpace();
    public abstract int GetRemainingSpace();
    public abstract SceneObject? GetCenter();
}

/// <summary>A zone over a group, which somebody else owns. Every entity that comes in is told where it is.</summary>
class Zone<T> : BaseZone where T : ITargetable
{
    public Zone(EZone zoneType, ITargetableGroup<T>? group, SceneObject? zoneRoot = null) : base(zoneType, zoneRoot) => SetGroup(group);

    public ITargetableGroup<T>? Group { get; private set; }

    public void SetGroup(ITargetableGroup<T>? group)
    {
        Group = group;
        group?.EnterZone(this);
    }

    public bool IsEmpty() => GetSize() < 1;

    public override List<BaseEntity> GetEntities() => Group == null ? [] : [.. Group.PeekAll().OfType<BaseEntity>()];

    public override void Clear() => Group?.Clear();

    /// <summary>
    /// Filters by the condition first, so amount and offset count among the matches, not among
    /// everybody in the group. Without a group the result is empty.
    /// </summary>
    public override List<ITargetable> Select(ETargetSelection selection, int amount, BaseMatch? condition, int offset)
    {
        if (Group == null)
            return [];
        var candidates = new List<ITargetable>();
        foreach (T entity in Group.PeekAll())
            if (entity != null && condition.IsMatchOrEmpty(entity))
                candidates.Add(entity);
        amount = Math.Min(amount, Group.GetSize());
        switch (selection)
        {
            case ETargetSelection.All:
                return candidates;
            case ETargetSelection.Random:
                List<ITargetable> shuffled = candidates.Randomize();
                // The condition may leave fewer than the cap above: with five in the group, two
                // matches and an amount of 4, the cap stays 4 and the clamp gives 2. A negative
                // amount gives none.
                return shuffled.GetRange(0, Math.Clamp(amount, 0, shuffled.Count));
            case ETargetSelection.Top:
                return candidates.Peek(amount, offset);
            case ETargetSelection.Bottom:
                return candidates.PeekBottom(amount, offset);
            case ETargetSelection.Hero:
                return Player.Hero is { } hero ? [hero] : [];
            default:
                return [];
        }
    }

    public override int GetSize() => Group?.GetSize() ?? 0;

    public override void Inspect() => (Group as IInspectableGroup)?.TryInspect();

    public override void Uninspect() => (Group as IInspectableGroup)?.Close();

    public override bool HasSpace() => Group?.AssertSpace() ?? true;

    public override int GetRemainingSpace() => Group == null ? 0 : Group.GetCapacity() - Group.GetSize();

    public override SceneObject? GetCenter() => Group?.GetCenter() ?? Group?.GetTransform();

    public virtual bool Contains(T? entity) => Group?.Contains(entity) ?? false;

    /// <summary>
    /// Does not take the entity out of its former zone. When it moves, Remove there has to come
    /// first, since Remove sets the mark to None and would wipe out the new one.
    /// </summary>
    public virtual void Add(T entity)
    {
        if (Group == null)
            return;
        Group.Add(entity);
        entity.SetCurrentZone(ZoneType);
    }

    /// <summary>At the top, at the bottom or somewhere in between, but never below the last one by chance.</summary>
    public virtual void Insert(T entity, ETargetSelection anchor, int offset) => Insert(entity, offset + anchor switch
    {
        ETargetSelection.Random => Chance.Rules.Range(0, GetSize()),
        ETargetSelection.Bottom => GetSize(),
        _ => 0,
    });

    /// <summary>
    /// The index counts from the top: with four in the group, Bottom and offset -1 arrive here as
    /// 3, just before the last one. An empty group has one place, so there the index is not used.
    /// </summary>
    public virtual void Insert(T entity, int index)
    {
        if (Group == null)
            return;
        if (Group.GetSize() < 1)
            Group.Add(entity);
        else
            Group.Insert(index, entity);
        entity?.SetCurrentZone(ZoneType);
    }

    /// <summary>
    /// Call it for an entity that is in here: the mark becomes None whether or not the group held
    /// it.
    /// </summary>
    public virtual void Remove(T entity)
    {
        if (Group == null)
            return;
        Group.Remove(entity);
        entity.SetCurrentZone(EZone.None);
    }
}

class CardZone(EZone zoneType, ITargetableGroup<Card>? cardGroup, SceneObject? zoneRoot = null) : Zone<Card>(zoneType, cardGroup, zoneRoot)
{
    /// <summary>Cards that are being played from the hand still count as in the hand.</summary>
    public override List<ITargetable> Select(ETargetSelection selection, int amount, BaseMatch? condition, int offset)
    {
        List<ITargetable> selected = base.Select(selection, amount, condition, offset);
        // Top, Bottom and Random are not widened and draw from the hand's group alone. The base
        // gives a new list for All, so adding to it does not touch the group.
        if (selection == ETargetSelection.All && ZoneType == EZone.Hand && ZoneManager.GetZone<CardZone>(EZone.PlayStack)?.Group is { } playStack)
            foreach (Card card in playStack.PeekAll())
                if (card?.GetPreviousZone() == EZone.Hand)
                    selected.Add(card);
        return selected;
    }

    public override List<ITargetable> GetSelectables(BaseMatch? targetCondition)
    {
        List<ITargetable> selectables = Select(ETargetSelection.All, 1, targetCondition, 0);
        // Select has just added the cards in play; they go out again here, together with those in
        // preview, so that a card on its way out of the hand cannot be chosen.
        selectables.RemoveAll(card => Hand.IsInPreview(card as Card) || card.GetCurrentZone() == EZone.PlayStack);
        return selectables;
    }

    public int CountKey(string keyID) => (Group as ICardCollection)?.CountKey(keyID) ?? 0;
}

/// <summary>
/// GetZoneOf finds this one by ICharacter; asked with AiCharacter or PlayerCharacter it gives null,
/// because the generic type has to be the same.
/// </summary>
class CharacterZone(EZone zoneType, ITargetableGroup<ICharacter>? group, SceneObject? zoneRoot = null) : Zone<ICharacter>(zoneType, group, zoneRoot);

class PotionZone(SceneObject? zoneRoot, ITargetableGroup<Potion>? group) : Zone<Potion>(EZone.PotionZone, group, zoneRoot);

class RelicZone(SceneObject? zoneRoot, ITargetableGroup<Relic>? group) : Zone<Relic>(EZone.RelicZone, group, zoneRoot);
