/*
 * Lists the camp options, happening categories and shop tabs, with None as the zero default.
 */
namespace Teka.Encounters;

enum ECampOption
{
    None = 0,
    Heal = 1,
    UpgradeCards = 2,
    PowerUp = 3,
    FindRelic = 4,
    RemoveCards = 5,
}

enum EHappeningCategory
{
    None = 0,
    Battle = 1,
    Story = 2,
    Reward = 3,
    Penalty = 4,
    Misc = 5,
    Any = 6,
}

enum EShopTab
{
    None = 0,
    Cards = 1,
    Potions = 2,
    Relics = 3,
}
