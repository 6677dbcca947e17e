namespace Teka.TestDebug;

/// <summary>Begins a run and in it at once a fight against one group of enemies, to look at it and to tune it.</summary>
static class BattleTrial
{
    /// <param name="group">Its id; any ordinary group where there is none of that name.</param>
    public static void Begin(string group, EHero hero)
    {
        InGame.Start(new InGameModel(new() { PlayerName = "試演", Hero = hero, DungeonID = Dungeon.brevikDungeon }));
        Scenes.Loaded += OnLoaded;

        void OnLoaded(string scene, bool isBeside)
        {
            Scenes.Loaded -= OnLoaded;
            GameTick.RunCoroutine(Fight(group));
        }
    }

    /// <summary>Puts a card into the hand, a talisman or a potion among the belongings. Answers whether there is anything of that id.</summary>
    public static bool Give(string id)
    {
        if (DatabaseManager.Find<CardModel>(id) != null)
            BaseAction.Post(new AddCard(id, 1));
        else if (DatabaseManager.Find<RelicModel>(id) != null)
            BaseAction.Post(new Obtain<Relic>(id, false, 1));
        else if (DatabaseManager.Find<PotionModel>(id) != null)
            BaseAction.Post(new Obtain<Potion>(id, false, 1));
        else
            return false;
        return true;
    }

    static IEnumerator<Wait> Fight(string group)
    {
        while (Floor.CurrentCell == null || ActionChain.IsBusy())
            yield return default;
        Battle.Chosen = DatabaseManager.Find<EnemyGroupModel>(group);
        if (Battle.Chosen == null)
            Log.Warning($"no group of enemies has the id '{group}'; this is any");
        Battle.Enter(null, Battle.Chosen?.Category ?? ECharacterCategory.Normal);
    }
}
