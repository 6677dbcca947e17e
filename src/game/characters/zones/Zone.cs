/*
 * Puts one interface over the different places of the game, so targets can select from a zone
 * without knowing what lies in it. BaseZone is untyped and bundles the short forms of Select; Zone
 * ties the place to a typed group that can be exchanged. The subclasses fix the kind of entity,
 * and some also the zone type.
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
    /// <summary>
    /// Asks for one entity with no condition and no offset, and gives null when the selection comes
    /// back empty. It calls the full Select, so a subclass changes both by overriding that one.
    /// </summary>
    public ITargetable? Select(ETargetSelection selection) => Select(selection, 1, null, 0).FirstOrDefault();
    /// <summary>
    /// By default this is the full Select with All, so an override of Select also decides what can
    /// be selected. A subclass that needs different rules overrides this as well, as CardZone does.
    /// </summary>
    public virtual List<ITargetable> GetSelectables(BaseMatch? targetCondition) => Select(ETargetSelection.All, 1, targetCondition, 0);
    public abstract int GetSize();
    public abstract void Inspect();
    public abstract void Uninspect();
    public abstract bool HasSpace();
    public abstract int GetRemainingSpace();
    public abstract SceneObject? GetCenter();
}

/// <summary>A zone over a group, which somebody else owns.</summary>
class Zone<T>(EZone zoneType, ITargetableGroup<T>? group, SceneObject? zoneRoot = null) : BaseZone(zoneType, zoneRoot) where T : ITargetable
{
    /// <summary>
    /// May be null, both from the start and after SetGroup, so code that uses it must allow for
    /// that.
    /// </summary>
    public ITargetableGroup<T>? Group { get; private set; } = group;

    /// <summary>
    /// Only changes which group the zone refers to; no entity is moved, added or removed.
    /// </summary>
    public void SetGroup(ITargetableGroup<T>? group) => Group = group;
    /// <summary>
    /// Relies on GetSize, so an override of that also changes this answer.
    /// </summary>
    public bool IsEmpty() => GetSize() < 1;
    public override List<BaseEntity> GetEntities() => [];
    public override void Clear() { }
    public override List<ITargetable> Select(ETargetSelection selection, int amount, BaseMatch? condition, int offset) => [];
    public override int GetSize() => 0;
    public override void Inspect() { }
    public override void Uninspect() { }
    public override bool HasSpace() => true;
    public override int GetRemainingSpace() => 0;
    public override SceneObject? GetCenter() => null;

    public virtual bool Contains(T? entity) => false;
    public virtual void Add(T entity) { }
    public virtual void Insert(T entity, ETargetSelection anchor, int offset) { }
    public virtual void Insert(T entity, int index) { }
    public virtual void Remove(T entity) { }
}

class CardZone(EZone zoneType, ITargetableGroup<Card>? cardGroup, SceneObject? zoneRoot = null) : Zone<Card>(zoneType, cardGroup, zoneRoot)
{
    public override List<ITargetable> Select(ETargetSelection selection, int amount, BaseMatch? condition, int offset) => [];
    public override List<ITargetable> GetSelectables(BaseMatch? targetCondition) => [];
    public int CountKey(string keyID) => 0;
}

class CharacterZone(EZone zoneType, ITargetableGroup<ICharacter>? group, SceneObject? zoneRoot = null) : Zone<ICharacter>(zoneType, group, zoneRoot);

class PotionZone(SceneObject? zoneRoot, ITargetableGroup<Potion>? group) : Zone<Potion>(EZone.PotionZone, group, zoneRoot);

class RelicZone(SceneObject? zoneRoot, ITargetableGroup<Relic>? group) : Zone<Relic>(EZone.RelicZone, group, zoneRoot);
