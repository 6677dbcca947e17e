using Teka;
using Teka.Cards;
using Teka.Characters;
using Teka.DatabaseSystem;
using Teka.DungeonMap;
using Teka.Encounters;
using Teka.TestDebug;

namespace Bench;

/// <summary>A fight without the way to it, played by a <see cref="StandIn"/>.</summary>
static class StagedFight
{
    public static void Begin(EHero hero, IEnumerable<CardModel> found, EnemyGroupModel enemies)
    {
        InGame.DebugSetGameModel(new(new() { Hero = hero }));
        Player.BeginGame(new PlayerModel("stand-in", hero, new DeckModel([.. DatabaseManager.FindDeck(hero, null).Cards, .. found])));
        // the first fight of the story needs no map
        _ = new Dungeon(DatabaseManager.Find<DungeonModel>(Dungeon.brevikDungeon));
        new Floor(DatabaseManager.GetAll<FloorModel>()[0]).SetAsCurrent();
        Battle.Chosen = enemies;
        Battle.Enter(null, enemies.Category);
    }

    /// <summary>Answers whether it came to an end.</summary>
    public static bool Play(HeadlessDriver driver, double atMost, ulong seed = 1)
    {
        var player = new StandIn(seed);
        return driver.Until(() =>
        {
            player.Act();
            return Battle.IsAllowLeave || Player.Hero!.IsDead();
        }, atMost);
    }

    /// <summary>Cards that the heroine could find on her way.</summary>
    public static List<CardModel> FindableCards(EHero hero)
        => DatabaseManager.GetAll<CardModel>().FindAll(card => (card.Category == hero || card.Category == EHero.Neutral) && CardUtils.IsLootableType(card.Type) && card.Rarity >= ERarity.Common);
}
