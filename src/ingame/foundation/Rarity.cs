namespace Teka;

/// <summary>The rarity of an item in a run; the letters are second names that tables may use.</summary>
enum ERarity
{
    None = -2,
    Any = -1,
    Basic = 0,
    Common = 1,
    Rare = 2,
    SuperRare = 3,
    SSR = 4,

    E = Basic,
    D = Common,
    B = Rare,
    A = SuperRare,
    S = SSR,
}

interface IHasRarity
{
    ERarity GetRarity();
}
