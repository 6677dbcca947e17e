namespace Teka.Pickups;

/// <summary>Something that the player can own: a card, a potion, a talisman, equipment.</summary>
interface IPickable : ITargetable, IAbilityContainer, IHasRarity, IHasFlavour
{
    bool CanObtain();
    void ObtainImmediate();
    int GetPrice();
    /// <summary>The name of its kind for the player.</summary>
    string GetPickupType();
    IEnumerator<Wait> WaitForDispose();
    IEnumerator<Wait> StartObtain();
    /// <summary>Where it flies to when it is obtained.</summary>
    SceneObject? GetPickupGoal();
    void SetSelectionWindow(IPickupSelectWindow? selectionWindow);
}

enum EPlayableState
{
    None = 0,
    Idle = 1,
    Preview = 2,
    Playing = 3,
}

interface IPlayable : IPickable
{
    EPlayableState GetState();
    bool IsPlayable();
    IEnumerator<Wait> ResolvePlay();
}

interface IBuyable : IPickable
{
    IEnumerator<Wait> Buy();
}

interface IReplaceable : ITargetable
{
    void Replace(string id);
    void Replace(int level, bool relativeLevel);
}

interface IUpgradeable
{
    IEnumerator<Wait> Upgrade(int levels);
    bool IsUpgraded();
}

interface IEnchantable : IPickable
{
    void Enchant(List<string> enchantsIDList, bool onObtain);
    List<Enchant> GetEnchants();
    int CountEnchants();
}
