namespace Teka.Popups;

/// <summary>The kinds of floating popups; the name is also that of the animation trigger.</summary>
enum EPopupAnim
{
    None = 0,
    Damage = 1,
    Heal = 2,
    BlockGain = 3,
    BlockLoss = 4,
    BuffUp = 5,
    BuffDown = 6,
    DebuffUp = 7,
    DebuffDown = 8,
    ItemTrigger = 9,
    SystemNotice = 10,
    GreatDamage = 11,
    GreatHeal = 12,
    BlockDamage = 13,
    GainGold = 14,
    LoseGold = 15,
    Combo = 16,
}
