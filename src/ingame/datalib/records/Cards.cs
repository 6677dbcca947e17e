using LumiKDX.Serializer;

namespace LumiKDX.DataConversion;

[XlsxAble("Tools"), InheritedKeysFrom(14)]
public class CardData : FiveAbilities
{
    [Key(0)] public string? Cardid { get; set; }
    [Key(1)] public string? Cardname { get; set; }
    [Key(2)] public string? Description { get; set; }
    [Key(3)] public string? Flavour { get; set; }
    [Key(4)] public string? Artwork { get; set; } // a picture of the bundle "card_" + category
    [Key(5)] public string? Upgrade { get; set; } // the card it becomes
    [Key(6)] public string? Category { get; set; } // Neutral or a heroine
    [Key(7)] public string? Type { get; set; } // attacks name their blow: Attack_Slash
    [Key(8)] public string? Rarity { get; set; }
    [Key(9)] public string? Cost { get; set; } // 【1】, 【X】 for all energy, 【NA】 for a card that is never played
    [Key(10)] public int Price { get; set; }
    [Key(11)] public int Unlocklevel { get; set; }
    [Key(12)] public int Researchxp { get; set; }
    [Key(13)] public string? Playrequirement { get; set; }
}

public class CardData_xlsx : JsonXlsxAbleList<CardData>;

/// <summary>A heroine's first deck.</summary>
[XlsxAble("Tools")]
public class DeckData
{
    [Key(0)] public string? Character { get; set; }
    [Key(1)] public string? Decktag { get; set; } // the family of dungeons it is for; none or "default" for all others
    [Key(2)] public string? Artwork { get; set; }

    [Key(3)] public string? Card1 { get; set; }
    [Key(4)] public int Amount1 { get; set; }
    [Key(5)] public string? Card2 { get; set; }
    [Key(6)] public int Amount2 { get; set; }
    [Key(7)] public string? Card3 { get; set; }
    [Key(8)] public int Amount3 { get; set; }
    [Key(9)] public string? Card4 { get; set; }
    [Key(10)] public int Amount4 { get; set; }
    [Key(11)] public string? Card5 { get; set; }
    [Key(12)] public int Amount5 { get; set; }
    [Key(13)] public string? Card6 { get; set; }
    [Key(14)] public int Amount6 { get; set; }
    [Key(15)] public string? Card7 { get; set; }
    [Key(16)] public int Amount7 { get; set; }
    [Key(17)] public string? Card8 { get; set; }
    [Key(18)] public int Amount8 { get; set; }
    [Key(19)] public string? Card9 { get; set; }
    [Key(20)] public int Amount9 { get; set; }
    [Key(21)] public string? Card10 { get; set; }
    [Key(22)] public int Amount10 { get; set; }

    public List<string?> GetCardList => field ??= [Card1, Card2, Card3, Card4, Card5, Card6, Card7, Card8, Card9, Card10];
    public List<int> GetAmountList => field ??= [Amount1, Amount2, Amount3, Amount4, Amount5, Amount6, Amount7, Amount8, Amount9, Amount10];
}

public class DeckData_xlsx : JsonXlsxAbleList<DeckData>;

/// <summary>An entry of the glossary that a long press opens.</summary>
[XlsxAble("Tools")]
public class KeywordData
{
    [Key(0)] public string? Id { get; set; } // in lower case; texts mark it as <k>id</k>
    [Key(1)] public string? Name { get; set; }
    [Key(2)] public string? Description { get; set; }
}

public class KeywordData_xlsx : JsonXlsxAbleList<KeywordData>;
