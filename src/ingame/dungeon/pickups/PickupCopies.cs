namespace Teka.Pickups;

static class PickupCopies
{
    /// <summary>Gives the player more of an item, as many as its zone has room for.</summary>
    public static IEnumerator<Wait> Obtain<T>(T item, EZone zoneType, int copies) where T : class, IPickable
    {
        yield return default;
        if (ZoneManager.GetZone(zoneType) is not { } zone || !zone.HasSpace())
            yield break;
        // a zone without a limit has no remaining space to count
        int room = zone is Zone<T> { Group: { } group } && !group.IsLimited() ? copies : zone.GetRemainingSpace();
        for (int i = 0; i < Math.Min(copies, room); i++)
            BaseAction.Post(new Obtain<T>(item.GetID(), false, 1));
    }
}
