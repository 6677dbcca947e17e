namespace Teka.Loot;

/// <summary>What a kind of enemy group leaves behind, and what of the current drop is still to be taken.</summary>
class LootCollection(LootModel cardLoot, LootModel potionLoot, LootModel relicLoot, LootModel gachaLoot, LootModel relicBoxLoot) : EntityModel("LootCollection", "LootCollection")
{
    static LootCollection() => RunScope.OnReset(() => CardPackResisze.ClearModifiers(EEffectAffinity.All));

    public static LootCollection? NormalLoot => GetDefault(ECharacterCategory.Normal);
    public static LootCollection? EliteLoot => GetDefault(ECharacterCategory.Elite);
    public static LootCollection? BossLoot => GetDefault(ECharacterCategory.Boss);
    public static List<CardModel> GachaCards => [];
    /// <summary>The cards that can be found in this run.</summary>
    public static List<CardModel> DropableCards => [];
    public static VariableStat MinCards { get; } = new(3);
    public static VariableStat MaxCards { get; } = new(3);
    /// <summary>While it has a modifier, every card pack has that size.</summary>
    public static CharacterStat CardPackResisze { get; } = new(0);

    public LootModel CardLoot { get; } = cardLoot;
    public LootModel PotionLoot { get; } = potionLoot;
    public LootModel RelicLoot { get; } = relicLoot;
    public LootModel GachaLoot { get; } = gachaLoot;
    public LootModel RelicBoxLoot { get; } = relicBoxLoot;
    public LootWindow? LootWindow => null;
    /// <summary>What the server put on the current cell.</summary>
    public List<LootItem<Card>> MaterialLoot { get; } = [];
    public List<LootItem> PickableItems { get; } = [];
    public List<Vector2> DropSpots { get; } = [];
    /// <summary>The drop has been shown.</summary>
    public bool IsReady => true;

    public static LootCollection? GetDefault(ECharacterCategory category) => null;
    public static void ResizeCardPacks(int newSize) { }

    /// <summary>The whole drop, from the chest to the window.</summary>
    public IEnumerator<Wait> Drop(EnemyGroup? enemyGroup, SceneObject? center) { yield break; }
    public void DropItems(EnemyGroup? enemyGroup, SceneObject? center) { }
    public CardPack DropCards() => new([], this);
    public RelicPack DropRelicBox() => new([], this);
    public List<LootItem<Potion>> DropPotions() => [];
    public List<LootItem<Card>> DropGachaCards() => [];
    public List<LootItem<Relic>> DropRelics() => [];
    public void GetMaterialsFrom(IDungeonCell? cell) { }
    public void ClearCollection() { }
}

/// <summary>The chest that falls on the battlefield.</summary>
class LootCollectionView : EntityView
{
    public void SetRare(bool isRare) { }

    // Animation clips call the following by name.

    public void Shine() { }
    public void OpenBoxVFX() { }
    public void Open() { }
    public void Close() { }
}
