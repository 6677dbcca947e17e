/*
 * Checks the loaded tables through DatabaseManager: lookups, decks and floors, and the skills,
 * options and cards built from rows. Several tests compare a finished model with the raw row from
 * TableAssets, so they follow the data from both ends. The tables are shared by the whole process,
 * and the last test swaps them through XlsxData.Refresh; it must restore them before it ends, or
 * other tests would read its altered cards.
 */
using LumiKDX.DataConversion;

namespace Tests.GameData;

/// <summary>The game's own tables, as a run finds them.</summary>
public class TablesTests
{
    [Fact]
    public void Entities_and_models_lead_to_the_same_table()
    {
        // Card and CardModel are two keys to one table, but its entries are CardModels. That is
        // why Find<Card> gives null below, although the untyped Find with typeof(Card) succeeds.
        Assert.Same(DatabaseManager.GetDatabase<Card>(), DatabaseManager.GetDatabase<CardModel>());
        Assert.Equal("スラッシュ", DatabaseManager.Find<CardModel>("スラッシュ")?.ID);
        Assert.Same(DatabaseManager.Find<CardModel>("スラッシュ"), DatabaseManager.Find(typeof(Card), "スラッシュ"));
        Assert.Null(DatabaseManager.Find<Card>("スラッシュ"));
        Assert.Null(DatabaseManager.Find<CardModel>(""));
        Assert.Null(DatabaseManager.Find<CardModel>(null));
        Assert.Empty(DatabaseManager.GetAll<FloorParserTests>());
        // The list keeps the requested length even when nothing matches and holds null in each
        // free place, so callers must expect nulls.
        Assert.Equal([null, null], DatabaseManager.FindRandomList<CardModel>(new CardMatch { IDMatch = new("台本") }, 2));
    }

    [Fact]
    public void Every_heroine_can_begin_every_dungeon()
    {
        foreach (DungeonModel dungeon in DatabaseManager.GetAll<DungeonModel>())
        {
            Assert.All([EHero.Avrel, EHero.Nimsa, EHero.Ostrel], hero => Assert.InRange(DatabaseManager.FindDeck(hero, dungeon).Cards.Count, 10, 12));
            Assert.NotEmpty(dungeon.FloorList);
            foreach (FloorModel floor in dungeon.FloorList)
            {
                // whatever is dealt into a row finds somebody to fight
                for (int row = 1; row < floor.Rows; row++)
                {
                    // Row 0 is left out, since the loop begins at 1. Each check below reads as an
                    // implication: a row that can deal a kind of fight must have a spawn pool
                    // under that same row number.
                    LineModel line = floor.IrrefularLines[row];
                    Assert.InRange(line.CellRange.Min, 1, Floor.DefaultColumns);
                    Assert.True(!CanDeal(line, EDungeonEncounter.Battle) || floor.EnemySpawner.NormalSpawnPool.ContainsKey(row), $"{floor.ID} {row}");
                    Assert.True(!CanDeal(line, EDungeonEncounter.Elite) || floor.EnemySpawner.EliteSpawnPool.ContainsKey(row), $"{floor.ID} {row}");
                    Assert.True(!CanDeal(line, EDungeonEncounter.Boss) || floor.EnemySpawner.BossSpawnPool.ContainsKey(row), $"{floor.ID} {row}");
                }
            }
        }

        // A kind that is missing from the selection and one with a chance of zero both count as
        // never dealt, so neither needs a pool.
        static bool CanDeal(LineModel line, EDungeonEncounter kind) => line.CellSelection.TryGetValue(kind, out CellChance chance) && chance.GetChance() > 0;
    }

    [Fact]
    public void Skills_and_options_take_what_a_row_gives_them()
    {
        AiCharacterModel crow = DatabaseManager.Find<AiCharacterModel>("断ちバサミ鴉")!;
        CharacterSkillModel blows = crow.SkillOptions[1].SkillModel!;
        // The text of the Skill2 column is rebuilt from the parsed model and compared with the
        // row, so no number is repeated here. SkillOptions[1] is the counterpart of that second
        // column.
        Assert.Equal(Written(crow), $"{blows.ID}({blows.Abilities[0].LevelFormula!.GetBaseValue()}+Atkx{blows.Abilities[0].RepetitionFormula!.GetBaseValue()})");
        AiCharacterModel slime = DatabaseManager.Find<AiCharacterModel>("インクスライム")!;
        // The separator closes one bracket and opens the next: levels 4 and 6 would give
        // `(4+Atk)(6)`, so the last ability is written without `+Atk`.
        Assert.Equal(Written(slime), $"インクを飛ばす({string.Join("+Atk)(", slime.SkillOptions[1].SkillModel!.Abilities.Select(ability => ability.LevelFormula!.GetBaseValue()))})");
        // The option has an action object of its own, apart from the table's 単体攻撃, so that numbers
        // given by one enemy's row do not reach the shared skill.
        Assert.NotSame(DatabaseManager.Find<CharacterSkillModel>("単体攻撃")!.Abilities[0].Action, blows.Abilities[0].Action);

        static string? Written(AiCharacterModel enemy) => LumiKDX.TableAssets.Load<EnemyData>().First(row => row.Enemyid == enemy.ID).Skill2;
    }

    [Fact]
    public void An_option_ends_its_happening_unless_the_story_goes_on()
    {
        Assert.Equal(["ExitHappening"], Abilities("立ち去る"));
        // The place of the ending matters: here it comes after the other abilities, in the next
        // option before them, and an option that leads on has none.
        Assert.Equal("ExitHappening", Abilities("化粧を落とす")[^1]);
        Assert.Equal("ExitHappening", Abilities("杯をぜんぶ開ける")[0]);
        Assert.DoesNotContain("ExitHappening", Abilities("硬貨を投げる"));

        static List<string> Abilities(string option) => [.. DatabaseManager.Find<HappeningOptionModel>(option)!.Abilities.Select(ability => ability.ID)];
    }

    [Fact]
    public void Cards_keep_what_their_row_says()
    {
        CardModel card = DatabaseManager.Find<CardModel>("ダブルスラッシュ")!;
        Assert.Equal(("ダブルスラッシュ+", ECardType.Attack_Slash, EHero.Avrel, ERarity.Common, "1"), (card.Upgrade, card.Type, card.Category, card.Rarity, card.Cost));
        Assert.Equal(EDamageSource.Attack, ((DealDamage)card.Abilities[0].Action!).GetDamageSource());
        Assert.Equal("card_avrel/two-cuts", card.ArtworkAssetPath);
        // Comparing with a sequence of one proves that the starting deck holds this card exactly
        // once. A null dungeon is allowed, and an unknown family gives an empty deck.
        Assert.Equal(Enumerable.Repeat("マッチ一本", 1), DatabaseManager.FindDeck(EHero.Avrel, null).Cards.Select(c => c.ID).Where(id => id == "マッチ一本"));
        Assert.Empty(DatabaseManager.FindDeck("Avrel", "no such family").Cards);
    }

    [Fact]
    public void Tables_from_a_folder_take_the_place_of_the_games_own()
    {
        string folder = Directory.CreateTempSubdirectory("tables-").FullName, file = LumiKDX.TableAssets.FileOf(typeof(CardData), folder);
        List<CardData> cards = [.. LumiKDX.TableAssets.Load<CardData>()];
        // The cost is written with its brackets, as a cell holds it; the model then shows the bare
        // 3.
        cards.Find(card => card.Cardid == "マッチ一本")!.Cost = "【3】";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, LumiKDX.Serializer.LumiSerializer.SerializeToByteArray(new CardData_xlsx { Records = cards }));
        try
        {
            XlsxData.Refresh(folder);
            Assert.Equal("3", DatabaseManager.FindDeck(EHero.Avrel, null).Cards.Single(card => card.ID == "マッチ一本").Cost);
            // The folder holds only the card table, so finding a relic shows that absent tables
            // still come from the game.
            Assert.NotNull(DatabaseManager.Find<RelicModel>("魔王の契約書"));

            // Three bytes are no table. Refresh must throw and leave the previous tables standing,
            // so the cost is still 3 afterwards.
            File.WriteAllBytes(file, [1, 2, 3]);
            Assert.Throws<InvalidDataException>(() => XlsxData.Refresh(folder));
            Assert.Equal("3", DatabaseManager.Find<CardModel>("マッチ一本")!.Cost);
        }
        finally
        {
            // Runs even when an assertion fails, because the tables outlive this test. Null brings
            // back the game's own.
            XlsxData.Refresh(null);
            Directory.Delete(folder, recursive: true);
        }
        Assert.NotEqual("3", DatabaseManager.Find<CardModel>("マッチ一本")!.Cost);
    }
}
