namespace Teka;

/// <summary>The way into a run; the way out and what it counts have a file each.</summary>
static partial class InGame
{
    public const string inGameScene = "NewDungeonTest";

    static InGame() => RunScope.OnReset(() =>
    {
        DropMap = [];
        mostPlayedCards = 0;
        isInDungeon = false;
    });

    /// <summary>Stays after the run, for the results.</summary>
    public static InGameModel? GameModel { get; private set; }
    /// <summary>Of the last run that has ended.</summary>
    public static GameResult? Result { get; private set; }
    /// <summary>A run is going on; only then it is saved.</summary>
    public static bool isInDungeon { get; private set; }
    /// <summary>Loading the saved run has begun, or there was none to load.</summary>
    public static bool isContinueReady { get; private set; }
    /// <summary>The saved run is only loaded to be closed.</summary>
    public static bool isContinueCancel { get; private set; }
    /// <summary>The materials that the cells of the floor drop, by column and row.</summary>
    public static Dictionary<int, Dictionary<int, List<string>>> DropMap { get; private set; } = [];

    /// <summary>Makes the run's scene and its layers known to the host.</summary>
    public static void DefineScene()
    {
        SortingLayerManager.DefineLayers();
        // The home stops listening when a run begins.
        Scenes.Define(inGameScene, static () => new SceneObject("Ears").Add<SoundListener>());
    }

    public static void Start(InGameModel model)
    {
        isContinueCancel = false;
        Result = null;
        GameModel = model;
        BGM.Stop();
        RunScope.Reset();
        isInDungeon = true;
        GameEvents.AddEventListener<FloorSetupEvent>(OnFloorSetup);
        LoadInGameScene(OnBegin);
    }

    /// <summary>Takes the saved run up again.</summary>
    /// <param name="continueCancel">Only loads it, so that it can be closed.</param>
    public static IEnumerator<Wait> Continue(InGameModel model, string cryptoKey, float waitTime, bool continueCancel)
    {
        isContinueCancel = continueCancel;
        isContinueReady = false;
        BGM.Stop();
        GameModel = model;
        isInDungeon = true;
        yield return GameTick.WaitForSeconds(waitTime);
        // it may have been ended meanwhile
        if (!isInDungeon)
            yield break;
        if (!CanContinue(cryptoKey))
        {
            // nothing can be taken up: the house closes the run and comes back
            Log.Error("the saved run cannot be read");
            GameSave.ClearAndDisable();
            Result = new GameResult(EGameResult.ServerFail, null, []);
            (isInDungeon, isContinueReady) = (false, true);
            Home.Current.LeaveGame(EGameResult.ServerFail);
            yield break;
        }
        RunScope.Reset();
        isInDungeon = true;
        if (continueCancel)
        {
            // it is loaded without its fight, and must never be saved so
            OnConinueCancel();
            yield break;
        }
        GameEvents.AddEventListener<FloorSetupEvent>(OnFloorSetup);
        LoadInGameScene(OnContinue);
        SwitchSavingOn(cryptoKey);
    }

    public static bool CanContinue(string key) => GameSave.IsValidSaveData(key);

    /// <summary>The home has answered the start. From here on the run is paid for, so it is saved at once.</summary>
    public static void StartAutoSave(string cryptoKey)
    {
        SwitchSavingOn(cryptoKey);
        GameSave.Checkpoint();
    }

    static void SwitchSavingOn(string cryptoKey)
    {
        GameSave.CryptoKey = cryptoKey;
        if (!GameState.IsOngoing(EGameState.Tutorial) && !Tutorial.IsTutorialDungeon())
            AutoSave.Start();
    }

    /// <summary>Loads the saved run without entering it.</summary>
    public static void OnConinueCancel()
    {
        GameTick.RunCoroutine(GameSave.TryLoad());
        InitializeGameSettings();
        VoiceActor.Enable();
        ScoreLog.Enable();
        Tutorial.Enable(GameModel?.IsForceTutorial ?? false);
        isContinueReady = true;
    }

    public static IEnumerator<Wait> SetupInventory()
    {
        if (GameModel?.EquipmentModel is { } equipment)
        {
            PlayerInventory.EquipWeapon(equipment.Weapon.ID, equipment.Weapon.Enchants);
            PlayerInventory.EquipArmor(equipment.Armor.ID, equipment.Armor.Enchants);
            PlayerInventory.EquipAccessories(equipment.Accessories);
            foreach (string id in equipment.Potions)
                if (DatabaseManager.Find<PotionModel>(id) is { } potion)
                    new Potion(potion).ObtainImmediate();
            foreach (string id in equipment.Relics)
                if (DatabaseManager.Find<RelicModel>(id) is { } relic)
                    new Relic(relic).ObtainImmediate();
        }
        yield return default;
    }

    public static void ClearResult() => Result = null;

    /// <summary>Whether the result of the run is to be sent.</summary>
    public static bool NeedResult() => Result?.Result is not (EGameResult.ReturnToTitle or EGameResult.ServerFail);

    public static void SetDropMap(Dictionary<int, Dictionary<int, List<string>>>? dropMap) => DropMap = dropMap ?? [];

    public static bool IsLegalCard(CardModel? card) => card != null && GameModel?.LockedCards.Contains(card.ID) != true;

    public static List<string> GetBaseCards(EHero hero, string dungeonID)
        => [.. DatabaseManager.FindDeck(hero, DatabaseManager.Find<DungeonModel>(dungeonID)).Cards.Where(card => card != null).Select(card => card.ID)];

    public static void DebugSetGameModel(InGameModel? model) => GameModel = model;

    /// <summary>The scene ends every routine of the one before it, so the game's own host is made anew.</summary>
    static void LoadInGameScene(Action<string, bool> onLoaded)
    {
        Scenes.Loaded += onLoaded;
        Scenes.Load(inGameScene);
        GameTick.Clear();
    }

    static void OnBegin(string scene, bool isBeside)
    {
        if (scene != inGameScene)
            return;
        Scenes.Loaded -= OnBegin;
        InGamePurchases.Clear();
        ActionChain.Trash();
        Round.Reset();
        GameState.Clear();
        CardMatch.ClearCategoryResitriction();
        GameSave.Clear();
        ScoreLog.Clear();
        Shop.Clear();
        Happening.ClearRestrictions();

        DungeonModel? dungeon = DatabaseManager.Find<DungeonModel>(GameModel?.DungeonID) ?? DatabaseManager.FindRandom<DungeonModel>(null);
        InGameModel model = GameModel ??= new InGameModel(null);
        DeckModel deck = model.Deck.Count == 0 ? DatabaseManager.FindDeck(model.Hero, dungeon) : new DeckModel(model.Deck);
        GameView.Preload();
        Player.BeginGame(new PlayerModel(model.PlayerName, model.Hero, deck));
        Dungeon.BeginGame(dungeon);
        Camp.ClearExtraOptions();
        GameTick.RunCoroutine(SetupInventory());
        Preload();
        (PlayerCharacter.IsDisableShowDetails, AiCharacter.IsDisableShowDetails, TutorialDatabase.IsDisableKeyword) = (false, false, false);
        Tutorial.Enable(model.IsForceTutorial);
        DungeonRules.EnableFor(Dungeon.Instance);
        GameSave.SaveBackup();
    }

    static void OnContinue(string scene, bool isBeside)
    {
        if (scene != inGameScene)
            return;
        Scenes.Loaded -= OnContinue;
        // a tutorial always begins anew
        if (GameModel is { } model && (model.IsForceTutorial || TutorialDatabase.DungeonID.Contains(model.DungeonID)))
        {
            GameSave.ClearAndDisable();
            Scenes.Loaded += OnBegin;
            OnBegin(scene, isBeside);
            return;
        }
        ActionChain.Trash();
        CardMatch.ClearCategoryResitriction();
        Happening.ClearRestrictions();
        Shop.Clear();
        GameView.Preload();
        GameTick.RunCoroutine(GameSave.TryLoad());
        Preload();
        isContinueReady = true;
    }

    /// <summary>Whatever would else be loaded in the middle of the first fight.</summary>
    static void Preload()
    {
        UpdateAssetReferences();
        InitializeGameSettings();
        GameResources.Preload();
        Pickup.PreloadRarityFrames();
        SFX.PreloadAll();
        BGM.Preload();
        VFX.PreloadAll();
        WarmUp.Begin(nameof(ESortingLayer.Hidden));
        CardAssets.Preload();
        Popup.PreloadSettings();
        VoiceActor.Enable();
        ScoreLog.Enable();
        GameView.Fetch<PlayerView>()?.OptionToggle?.Clicked.Add(static () => Home.Current.OpenSettings());
    }

    static void OnFloorSetup(FloorSetupEvent setup) => Home.Current.FloorIsSetUp(Floor.GetFixedGroups());
}
