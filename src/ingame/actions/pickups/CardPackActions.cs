namespace Teka.ActionSystem;

/// <summary>Lets the player take one card of a pack, as after a battle.</summary>
class OpenCardPack(string lootID) : GameAction(null, 0, 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() => OpenPack(DropPack());

    /// <summary>None when the loot holds no cards. Without loot of that id the action's strength chooses whose.</summary>
    protected CardPack? DropPack()
    {
        LootCollection? loot = DatabaseManager.Find<LootCollection>(lootID) ?? LootCollection.GetDefault(Intensity switch
        {
            < 1 => ECharacterCategory.Normal,
            1 => ECharacterCategory.Elite,
            _ => ECharacterCategory.Boss,
        });
        return loot?.DropCards() is { } pack && pack.GetContents().Count > 0 ? pack : null;
    }

    protected static IEnumerator<Wait> OpenPack(CardPack? pack)
    {
        pack?.TrashView();
        pack?.Open(allowReturn: false);
        yield return default;
        if (pack == null)
            yield break;
        var view = Player.Instance?.GetViewAs<PlayerView>();
        view?.OverlayWindow(true);
        while (Window.IsAnyOpen())
            yield return default;
        view?.OverlayWindow(false);
    }
}

/// <summary>Opens one pack after the other until a condition holds.</summary>
class OpenCardPacksUntil(string lootID, BaseMatch? until) : OpenCardPack(lootID)
{
    /// <summary>Enough for any run: the condition may never hold.</summary>
    const int MaxPacks = 10;

    protected override IEnumerator<Wait> DoResolve()
    {
        for (int packs = 0; packs < MaxPacks && until?.IsMatch((GameplayEvent?)null) != true && DropPack() is { } pack; packs++)
        {
            yield return Wait.For(OpenPack(pack));
            if (until == null)
                yield break;
        }
    }
}

/// <summary>From now on every pack holds as many cards as the action is strong.</summary>
class ResizeCardpacks : BasePlayerAction, ICrossCombatAction, ILoadableAction
{
    const int MaxCards = 5;

    protected override IEnumerator<Wait> DoResolve()
    {
        LootCollection.ResizeCardPacks(Math.Clamp(Intensity, 0, MaxCards));
        yield return default;
    }
}
