namespace Tests;

/// <summary>A plain group to fill a zone with.</summary>
sealed class Group<T>(params T[] entities) : TargetableGroup<T, EntityGroupModel, EntityGroupView>(new EntityGroupModel(-1), entities) where T : ITargetable;
