namespace Teka;

/// <summary>A card's state of learning, as conditions and bans name it.</summary>
enum EUpgradeType
{
    None = 0,
    Any = 1,
    Upgraded = 2,
    NotUpgraded = 3,
    Upgradable = 4,
    NotUpgradable = 5,

    Yes = Upgraded,
    yes = Upgraded,
    No = NotUpgraded,
    no = NotUpgraded,
}
