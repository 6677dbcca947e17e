namespace Teka;

/// <summary>One kind of view: its template and how many instances its pool starts with and grows by.</summary>
class ViewInit(Type viewType, string prefabPath, int initSize, int growSize)
{
    Template? prefab;
    bool isMissed;

    public Type ViewType { get; } = viewType;
    public string PrefabPath { get; } = prefabPath;
    public int InitSize { get; } = initSize;
    public int GrowSize { get; } = growSize;
    /// <summary>The template, loaded when first asked for. One that does not load is none, and is tried again the next time.</summary>
    public Template? Prefab => prefab ??= ABResourceLoadFactory.Load<Template>(PrefabPath);

    /// <summary>The template, for a view that is needed now: a developer hears once that it is missing.</summary>
    public Template? Require()
    {
        if (Prefab == null && !isMissed)
            Log.Error($"{ViewType.Name} cannot be shown: the template {PrefabPath} does not load");
        isMissed = prefab == null;
        return prefab;
    }
}

/// <summary>Every kind of view that a run pools, in the order in which the pools are made.</summary>
static class ViewRegistry
{
    public static IReadOnlyList<ViewInit> Rows { get; } =
    [
        Row<PlayerView>("Prefabs/Player", 1),
        Row<GameOverView>("Prefabs/GameOver", 1),
        Row<LoadingScreen>("Prefabs/InGame_Loading", 1),
        Row<PopupView>("Prefabs/Popups/PopupView", 32, 16),

        Row<KeywordView>("Prefabs/Inventory/Keyword", 10, 5),
        Row<ProfileView>("Prefabs/Inventory/Profile", 108, 12),
        Row<LootCollectionView>("Prefabs/Inventory/LootCollection", 1),
        Row<LootItemView>("Prefabs/Inventory/LootItem", 12, 6),
        Row<EnchantView>("Prefabs/Inventory/Enchant", 15, 1),
        Row<EquipmentView>("Prefabs/Inventory/Equipment", 8, 1),
        Row<RelicView>("Prefabs/Inventory/Relic", 10, 5),
        Row<PotionView>("Prefabs/Inventory/Potion", 10, 5),
        Row<CardView>("Prefabs/Inventory/Card", 52, 26),
        Row<CardUpgradeView>("Prefabs/Inventory/CardUpgrade", 5, 1),
        Row<CardRemoveView>("Prefabs/Inventory/CardDelete", 1),
        Row<StatusView>("Prefabs/Permanents/Status", 36, 12),
        Row<PowerView>("Prefabs/Permanents/Power", 36, 12),
        Row<ParameterView>("Prefabs/Inventory/Parameter", 12, 8),

        // The chosen heroine's own template takes this row's place, see GameView.FetchHero.
        Row<PlayerCharacterView>("Prefabs/Characters/Hero_Avrel", 1),
        Row<AiCharacterView>("Prefabs/Characters/AiCharacterView", 10, 5),
        Row<CharacterSkillView>("Prefabs/Characters/CharacterSkill", 10, 5),
        Row<SkillProfileView>("Prefabs/Characters/SkillProfile", 10, 5),

        Row<EntityGalleryView>("Prefabs/EntityGallery", 15, 5),
        Row<EntityGridView>("Prefabs/EntityGrid", 1),
        Row<EntitySlideView>("Prefabs/Inventory/ItemPreview", 1),
        Row<EntityDiscView>("Prefabs/EntityDisc", 1),
        Row<PotionBeltView>("Prefabs/Inventory/PotionBelt", 1),
        Row<EnemyGroupView>("Prefabs/Characters/EnemyGroup", 1),
        Row<HeroGroupView>("Prefabs/Characters/HeroGroup", 1),
        Row<GraveyardView>("Prefabs/Characters/Graveyard", 1),
        Row<HandView>("Prefabs/Inventory/Hand", 1),
        Row<CardPileView>("Prefabs/Inventory/CardPile", 5, 1),
        Row<PlayStackView>("Prefabs/Inventory/PlayStack", 1),

        Row<ComboView>("VFX/ComboView", 12, 6),
        Row<RoundTitle>("Prefabs/CombatScreen/RoundTitle", 1),
        Row<VFX>("VFX/Vfx", 5),
        Row<CardTrailView>("VFX/VFX_CardTrail", 1),

        Row<DungeonView>("Prefabs/Dungeon/Dungeon", 1),
        Row<FloorView>("Prefabs/Dungeon/Floor/DungeonFloor", 1),
        Row<BattleCellView>("Prefabs/Dungeon/Cells/BattleCell", 80, 20),
        Row<EliteCellView>("Prefabs/Dungeon/Cells/EliteCell", 20, 10),
        Row<BossCellView>("Prefabs/Dungeon/Cells/BossCell", 5),
        Row<StartCellView>("Prefabs/Dungeon/Cells/StartCell", 1),
        Row<CampCellView>("Prefabs/Dungeon/Cells/CampCell", 20),
        Row<HappeningCellView>("Prefabs/Dungeon/Cells/HappeningCell", 20),
        Row<ShopCellView>("Prefabs/Dungeon/Cells/ShopCell", 20),
        Row<TreasureCellView>("Prefabs/Dungeon/Cells/TreassureCell", 20),
        Row<RetreatCellView>("Prefabs/Dungeon/Cells/RetreatCell", 10, 5),
        Row<RouteView>("Prefabs/Dungeon/Cells/Route", 96, 24),

        Row<CampView>("Prefabs/Encounters/Camp", 1),
        Row<TreasureView>("Prefabs/Encounters/Treasure", 1),
        Row<ShopView>("Prefabs/Encounters/Shop", 1),
        Row<ShopItemView>("Prefabs/Inventory/ShopItem", 12, 6),
        Row<BattleView>("Prefabs/CombatScreen/BattleBackground", 1),
        Row<HappeningView>("Prefabs/Encounters/Happening", 1),
        Row<HappeningOptionView>("Prefabs/Encounters/HappeningOption", 5),

        Row<MessageWindowView>("Prefabs/InWindowTemplates/In_MessageWindow", 1),
        Row<TaskWindowView>("Prefabs/InWindowTemplates/In_TaskWindow", 1),
        Row<ValueCompareWindowView>("Prefabs/InWindowTemplates/In_ValueCompareWindow", 1),
        Row<ItemWindowView>("Prefabs/InWindowTemplates/In_ItemWindow", 1),
        Row<LootWindowView>("Prefabs/InWindowTemplates/In_LootWindow", 1),
        Row<CardPackWindowView>("Prefabs/InWindowTemplates/In_CardPackWindow", 1),
        Row<ItemCompareWindowView>("Prefabs/InWindowTemplates/In_ItemCompareWindow", 1),
        Row<ItemDetailWindowView>("Prefabs/InWindowTemplates/In_ItemDetailWindow", 1),
        Row<PickupSelectWindowView>("Prefabs/InWindowTemplates/In_PickupSelectWindow", 1),
        Row<EnemyWindowView>("Prefabs/InWindowTemplates/In_EnemyWindow", 1),
        Row<HeroWindowView>("Prefabs/InWindowTemplates/In_HeroWindow", 1),
        Row<KeywordWindowView>("Prefabs/InWindowTemplates/In_KeywordWindow", 1),
        Row<QuitWindowView>("Prefabs/InWindowTemplates/In_GiveUpWindow", 1),

        Row<TutorialStepView>("Prefabs/Tutorial/TutorialStep", 1),
        Row<TutorialPointerView>("Prefabs/Tutorial/Tutorial_Yajirushi", 5),
        Row<TutorialBalloonView>("Prefabs/Tutorial/TutorialBalloon", 1),
        Row<TutorialCursorView>("Prefabs/Tutorial/TutorialCursor", 1),
#if DEBUG
        Row<DebugCommandConsole>("Prefabs/TestDebug/CommandConsole", 1),
#endif
    ];

    public static ViewInit? Find(Type viewType) => Rows.FirstOrDefault(row => row.ViewType == viewType);

    /// <summary>A pool that grows by as many as it starts with unless the row says otherwise.</summary>
    static ViewInit Row<T>(string prefabPath, int initSize, int growSize = 0) where T : EntityView
        => new(typeof(T), prefabPath, initSize, growSize > 0 ? growSize : initSize);
}
