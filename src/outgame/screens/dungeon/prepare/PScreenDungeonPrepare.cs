using Protocol;
using Protocol.Rules;

namespace Outgame.UI.Core;

/// <summary>What is taken into the next run. Whoever chooses a dungeon writes it, the party screen edits it, the footer starts the run with it.</summary>
sealed class PScreenDungeonPrepare : PanelProperties
{
    static readonly DataClass[] kinds = [DataClass.Card, DataClass.Equipment, DataClass.Potion];

    public Dungeon Dungeon = null!;
    public DungeonBlock DungeonBlock = null!;
    public Character Character = null!;
    public EquipmentLayout EquipmentLayout = null!;

    public int DungeonID;

    /// <summary>The stamina that the run spends.</summary>
    public int BP;

    /// <summary>A dungeon has just been chosen: what was last taken into one of its kind is packed again.</summary>
    public bool NeedItemLoad;

    // In the order of their slots. How a thing is paid lies with it, so that the two cannot drift apart.
    public List<Brought> CardDeck = [], PotionDeck = [], EquipmentDeck = [];

    public Character.Item Heroine => Dungeon.GetDungeonCharacter(Character, DungeonID) ?? Character.Rows.First();

    public Character.Type DungeonCharacter => Heroine.DataType;

    public BringCost Cost => ItemValidation.CostOf([.. CardDeck, .. EquipmentDeck, .. PotionDeck]);

    DungeonBlock.Item? Block => DungeonBlock.GetItem(Dungeon.GetItem(DungeonID)?.ParentDungeonBlockID1 ?? 0);

    int DungeonKind => (int)(Block?.Category ?? 0);

    int Day => Block is { Category: DungeonBlock.Item.Type.Daily, OpenWeek: { } day } ? (int)day : EquipmentLayout.AnyDay;

    public List<Brought> DeckOf(DataClass kind) => kind switch { DataClass.Card => CardDeck, DataClass.Potion => PotionDeck, _ => EquipmentDeck };

    /// <summary>Remembers the three decks for the next dungeon of this kind with this heroine.</summary>
    public void SaveItemsLayout()
    {
        foreach (DataClass kind in kinds)
            EquipmentLayout.Save(DungeonKind, (int)DungeonCharacter, Day, (int)kind, [.. DeckOf(kind).Select(item => item.ID)]);
        LocalDataStorage.Instance.Save(EquipmentLayout);
    }

    /// <summary>The file may be another account's, so each thing is packed as if the player had chosen it. Equipment goes first: cards may hang on it.</summary>
    public void LoadItemsLayout()
    {
        var luggage = new Luggage(Heroine, [], [], []);
        foreach (DataClass kind in kinds.OrderBy(kind => kind != DataClass.Equipment))
        {
            foreach (int id in EquipmentLayout.Load(DungeonKind, (int)DungeonCharacter, Day, (int)kind) ?? [])
            {
                if (luggage.Choices(kind).FirstOrDefault(item => item.ID == id) is { } item)
                    luggage.SetItem(item);
            }
        }
        Take(luggage);
    }

    /// <summary>A copy to be edited.</summary>
    public Luggage Unpack() => new(Heroine, [.. CardDeck], [.. PotionDeck], [.. EquipmentDeck]);

    public void Take(Luggage luggage) => (CardDeck, PotionDeck, EquipmentDeck) = (luggage.Cards, luggage.Potions, luggage.Equipment);
}
