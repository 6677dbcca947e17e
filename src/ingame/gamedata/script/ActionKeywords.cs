/*
 * Maps the keyword of an action cell to a function that builds the action from an ActionArguments.
 * The map is filled once by the static initializer, but a row's function runs only when a caller
 * invokes it, so it reads the cell given in that call. Simple rows are lambdas over the readers of
 * ActionArguments; cells that must be cut up, completed or checked first go through the named
 * methods below the table. PayFor and DisableObtain return null for a cell they cannot use, so a
 * caller must be ready to get no action.
 */
namespace Teka.XlsxDataSystem;

/// <summary>The first word of an action cell, and the action that it makes of the arguments. What an action acts on, how strongly and how often, other cells of the ability say.</summary>
static class ActionKeywords
{
    /// <summary>By keyword, in the case in which it is written.</summary>
    public static IReadOnlyDictionary<string, Func<ActionArguments, BaseAction?>> All => table.Makers;

    /// <summary>
    /// Each row is a call of Table.Add, with the function first and its keywords after it. Readers
    /// that share brackets see the same text, so look at BracketsGlossary before adding a reader to
    /// a row. Where a condition is cast with 'as', one of another kind arrives as null. HarvestMana
    /// cuts its ratio to a whole number: 『2.7』 gives 2. OpenCardPackuntil is a keyword because
    /// ExtractName joins the words outside the brackets of OpenCardPack【loot】until【condition】.
    /// </summary>
    static readonly Table table = new()
    {
        { _ => new ResizeCardpacks(), "ResizeCardpack" },
        { PayFor, "PayFor" },
        { _ => new PayDropStones(null, 0, 1), "SpendDropStones" },

        // cards
        { a => new AddCard(a.ReadTargetID<CardModel>(), 1), "AddCard" },
        { a => new AddCard(1, a.ReadCardRarity(), a.ReadCardCategory(), a.ReadCardType(), a.ReadCardUgrade()), "AddRandomCard" },
        { a => new AddCard(a.ReadCondition(), 1), "AddMatchingCard" },
        { a => new AddCardAndModifyCost(a.ReadCondition(), a.ReadModification()), "AddCardAndModifyCost", "AddAndModifyCard" },
        { a => new CopyCard(1, new Target(a.ReadTargetModel())), "CopyCard" },
        { a => new MoveCardAction(new Target(a.ReadTargetModel()), 1, false, true), "MoveCard" },
        { _ => new PlayCard(), "PlayCard" },
        { _ => new Draw(), "DrawCard" },
        { _ => new Discard(), "Discard" },
        { _ => new Exile(), "ExileCard" },
        { _ => new DrawUpTo(5), "DrawUpTo" },
        { _ => new DiscardDownTo(1), "DiscardDownTo" },
        { _ => new EmptyHand(), "EmptyHand" },
        { _ => new LoadHand(), "LoadHand", "FillHand" },
        { _ => new RecycleCards(), "RecycleCards" },
        { a => new ModifyCost(a.ReadModification(), -1, 1), "ModifyCard" },
        { a => new UnmodifyCost(a.ReadModificationAffinity()), "UnmodifyCard" },
        { _ => new UpgradeCard(), "UpgradeCard" },
        { _ => new DowngradeCard(), "DowngradeCard" },

        // fights
        { _ => new BreakGuard(), "BreakGuard" },
        { a => new DealDamage(a.ReadDamageSource(), a.ReadDamagePattern(), 1), "DealDamage" },
        { DamageAndApply, "DamageAndApply" },
        { a => new HarvestMana(new Damage(a.ReadDamageSource(), 1, a.ReadDamagePattern()), (int)a.ReadRatio()), "HarvestMana" },
        { DrainLife, "DrainLife", "DrainDamage" },
        { _ => new StartDying(), "Death" },
        { _ => new LoseHP(1), "LoseHP" },
        { _ => new Steal(1), "Steal" },
        { _ => new Energize(1, 1), "Energize" },
        { _ => new Escape(), "Escape", "Runaway" },
        { _ => new Guard(1), "Guard" },
        { _ => new Heal(1), "Heal" },
        { a => new Revive(a.ReadZone(), 1, false), "Revive" },
        { Spawn, "Spawn" },
        { a => new Split(a.ReadTargetID<AiCharacterModel>(), 1), "Split" },
        { a => new ChangeIntention(a.ReadTargetID<CharacterSkillModel>()), "ChangeIntention" },
        { _ => new ResetBlock(), "ResetBlock" },
        { _ => new ResetEnergy(), "ResetEnergy" },

        // items
        { _ => new DisableItem<Relic>(), "DisableRelic" },
        { _ => new DisableSelf(), "DisableSelf" },
        { _ => new EnableSelf(), "EnableSelf" },
        { _ => new ResetSelf(), "ResetSelf" },
        { a => new Obtain<Card>(a.ReadTargetID<CardModel>(), false, 1), "ObtainCard" },
        { a => new Obtain<Card>(a.ReadCondition(), true, 1), "ObtainAndAdd" },
        { a => new Obtain<Card>(a.ReadCondition(), false, 1), "ObtainMatchingCard" },
        { a => new Obtain<Card>(new CardMatch(a.ReadCardRarity(), a.ReadCardCategory(), a.ReadCardType(), a.ReadCardUgrade()), false, 1), "ObtainRandCard" },
        { a => new Obtain<Potion>(a.ReadTargetID<PotionModel>(), false, 1), "ObtainPotion" },
        { a => new Obtain<Potion>(a.ReadCondition(), false, 1), "ObtainMatchingPotion" },
        { a => new Obtain<Potion>(new PotionMatch(a.ReadCardRarity()), false, 1), "ObtainRandPotion" },
        { _ => new DisablePotions(), "DisablePotions" },
        { _ => new EnablePotions(), "EnablePotions" },
        { a => new Obtain<Relic>(a.ReadTargetID<RelicModel>(), false, 1), "ObtainRelic" },
        { a => new Obtain<Relic>(new RelicMatch(a.ReadCardRarity()), false, 1), "ObtainRandRelic" },
        { a => new Obtain<Relic>(a.ReadCondition(), false, 1), "ObtainMatchingRelic" },
        { _ => new Dispose<Card>(true), "SelfDisposeCard" },
        { _ => new Dispose<Card>(), "DisposeCard" },
        { _ => new Dispose<Potion>(), "DisposePotion" },
        { _ => new Dispose<Potion>(true), "SelfDisposePotion" },
        { _ => new Dispose<Relic>(), "DisposeRelic" },
        { _ => new Dispose<Relic>(true), "SelfDisposeRelic" },
        { _ => new FillPotions(ERarity.Any), "FillPotions" },
        { _ => new Consume(), "Consume" },

        // stats
        { a => new TransferFullState(a.ReadTargetModel(), a.ReadModificationAffinity()), "TransferAll", "TransferFullState" },
        { a => new ClearFullState(a.ReadModificationAffinity()), "ClearAll", "ClearFullState" },
        { _ => new CopyFullState(EEffectAffinity.All), "CopyAll", "CopyFullState" },
        { a => new LevelUp(a.ReadStat(), a.ReadModification(), 1, 1), "LevelUp" },
        { a => new ModifyStat(a.ReadStat(), a.ReadModification(), 1, 1), "ChangeParameter" },
        { a => new UnmodifyStat(a.ReadStat(), a.ReadModificationAffinity()), "ClearParameter" },
        { a => new CopyStat(a.ReadStat(), a.ReadTargetModel(), a.ReadModificationAffinity(), true, 1), "MirrorStat", "MirrorParameter" },
        { a => new CopyStat(a.ReadStat(), a.ReadTargetModel(), a.ReadModificationAffinity(), false, 1), "CopyStat", "CopyParameter" },
        { a => new TransferStat(a.ReadStat(), a.ReadTargetModel(), EEffectAffinity.All, 1), "TransferStat", "TransferParameter", "DrainParameter", "DrainStat" },

        // statuses
        { a => new Prevent<Status>(a.ReadCondition() as StatusMatch, 1, 1), "PreventStatus" },
        { a => new ApplyStatus(a.ReadTargetID<StatusModel>(), 1, 1, -1), "ApplyStatus" },
        { a => new ApplyStatus(a.ReadCondition(), 1, 1, -1), "ApplyRandomStatus" },
        { a => new IntensifyStatus(a.ReadCondition() as StatusMatch, a.ReadModification()), "IntensifyStatus" },
        { a => new IntensifyStatus(new StatusMatch { IDMatch = new(a.ReadTargetID<StatusModel>()) }, a.ReadModification()), "Intensify" },
        { a => new ModifyStatus(a.ReadTargetID<StatusModel>(), a.ReadModification(), 1, 1), "ModifyStatus" },
        { a => new ModifyStatus(a.ReadCondition(), a.ReadModification(), 1, 1), "ModifyStatuses" },
        { a => new RemoveStatus(a.ReadCondition()), "RemoveStatus" },
        { a => new RemoveStatus(a.ReadModificationAffinity()), "ClearStatus" },
        { a => new CopyStatus(a.ReadCondition(), null), "CopyStatus" },
        { a => new CopyStatus(a.ReadCondition(), a.ReadTargetModel()), "CopyPasteStatus" },
        { a => new TransferStatus(a.ReadCondition(), null), "DrainStatus" },
        { a => new TransferStatus(a.ReadCondition(), a.ReadTargetModel()), "TransferStatus" },
        { a => new BlockStatus(a.ReadCondition(), a.ReadModificationAffinity()), "BlockStatus" },
        { _ => new BlockStatus(), "BlockAllStatus" },
        { a => new UnblockStatus(a.ReadCondition(), a.ReadModificationAffinity()), "UnblockStatus" },
        { _ => new UnblockStatus(), "UnblockAllStatus" },

        // powers
        { a => new Prevent<Power>(a.ReadCondition() as PowerMatch, 1, 1), "PreventPower" },
        { a => new AddPower(a.ReadTargetID<PowerModel>(), 1, 1), "AddPower" },
        { a => new AddPower(a.ReadCondition(), 1, 1), "AddRandomPower" },
        { a => new ModifyPower(a.ReadTargetID<PowerModel>(), a.ReadModification(), 1, 1), "ModifyPower" },
        { a => new ModifyPower(a.ReadCondition(), a.ReadModification(), 1, 1), "ModifyPowers" },
        { a => new RemovePower(a.ReadTargetID<PowerModel>()), "RemovePower" },
        { a => new RemovePower(a.ReadCondition()), "RemovePowers" },
        { a => new AddTemporaryPower(a.ReadTargetID<PowerModel>(), 1, 1), "AddTemporaryPower" },
        { a => new CopyPower(a.ReadTargetID<PowerModel>(), null), "CopyPower" },
        { a => new CopyPower(a.ReadCondition(), null), "CopyPowers" },
        { a => new CopyPower(a.ReadTargetID<PowerModel>(), a.ReadTargetModel()), "CopyPastePower" },
        { a => new CopyPower(a.ReadCondition(), a.ReadTargetModel()), "CopyPastePowers" },
        { a => new TransferPower(a.ReadTargetID<PowerModel>(), null), "DrainPower" },
        { a => new TransferPower(a.ReadCondition(), null), "DrainPowers" },
        { a => new TransferPower(a.ReadTargetID<PowerModel>(), a.ReadTargetModel()), "TransferPower" },
        { a => new TransferPower(a.ReadCondition(), a.ReadTargetModel()), "TransferPowers" },
        { _ => new DoNothing(), "DoNothing" },

        // what damage becomes on its way
        { a => new AddResistance(new DamageModifier(a.ReadDamageSource(), a.ReadOptionalCondition(), 1, a.ReadDamageModification()), 1), "AddDamageResistance" },
        { a => new AddResistance(new DamageModifier(a.ReadDamageSource(), a.ReadOptionalCondition(), -1, a.ReadDamageModification()), 1), "AddDamageWeakness" },
        { a => new AddResistance(new DamageModifier(a.ReadDamageSource(), 1, EDamageModifierType.Substitution), 1), "SetIncomingDamage" },
        { a => new RemoveResistance(a.ReadDamageSource(), EDamageModifierAxis.Weakness), "RemoveWeakness" },
        { a => new RemoveResistance(a.ReadDamageSource(), EDamageModifierAxis.Resistance), "RemoveResistance" },
        { a => new ModifyDamage(new DamageModifier(a.ReadDamageSource(), 1, a.ReadDamageModification()), 1), "ModifyDamage" },
        { a => new ModifyDamage(new DamageModifier(a.ReadDamageSource(), 1, EDamageModifierType.Substitution), 1), "SetOutputDamage" },
        { a => new UnmodifyDamage(a.ReadDamageSource(), a.ReadDamageModificationAxis()), "UnmodifyDamage" },

        // deck and gold
        { a => new MakeDeck(a.ReadTargetID(), false), "MakeDeck" },
        { a => new MakeDeck(a.ReadCondition(), 1, false), "MakeDeckRandom" },
        { a => new MakeDeck(a.ReadTargetID(), true), "ExpandDeck" },
        { a => new MakeDeck(a.ReadCondition(), 1, true), "ExpandDeckRandom" },
        { _ => new GainGold(1), "GainGold" },
        { _ => new LoseGold(1), "LoseGold" },
        { _ => new RevealDeck(), "RevealDeck" },
        { _ => new ConcealDeck(), "ConcealDeck" },
        { a => new DisableCards(a.ReadTargetID<CardModel>(), ERarity.None, ECardType.None, EHero.None, EUpgradeType.None), "DisableCard" },
        { a => new DisableCards("", a.ReadCardRarity(), a.ReadCardType(), a.ReadCardCategory(), a.ReadCardUgrade()), "DisableCards" },
        { a => new EnableCards(a.ReadTargetID(), a.ReadCardRarity(), a.ReadCardType(), a.ReadCardCategory(), a.ReadCardUgrade()), "EnableCards" },

        // turns and scenes
        { _ => new SkipTurn(true), "SkipTurn", "SkipPlayerTurn" },
        { _ => new SkipTurn(false), "SkipEnemyTurn" },
        { _ => new SkipRound(), "SkipRound" },
        { _ => new Ambush(null, 1, 1), "Ambush" },
        { OpenCardPack, "OpenCardPack", "OpenCardPackuntil" },
        { a => new StartCutin(a.ReadTargetID(), null, 0, 1), "Cut-In" },
        { a => ModifyAction.Create(a.ReadActionType(), new ActionModifier(EStat.AbilityLevel, 0, a.ReadModification())), "ModifyAction" },
        { a => new Replace(a.ReadTargetID()), "Replace" },
        { a => new Replace<CardModel>(a.ReadCondition()), "ReplaceCard" },
        { a => new Replace<RelicModel>(a.ReadCondition()), "ReplaceRelic" },
        { a => new Replace<PotionModel>(a.ReadCondition()), "ReplacePotion" },
        { a => new Replace<AiCharacterModel>(a.ReadCondition()), "ReplaceEnemy" },
        { _ => new Replicate(), "Replicate" },
        { a => Disable.Create(a.ReadActionType()), "Disable" },
        { DisableObtain, "DisableObtain" },
        { a => Enable.Create(a.ReadActionType()), "Enable" },

        // the run
        { _ => new StartEncounter<Camp, CampModel>(new()), "StartCamp" },
        { _ => new EndEncounter<Camp>(), "EndCamp" },
        { a => new AddCampOption(a.ReadCampOption()), "Camp_Add" },
        { a => new RemoveCampOption(a.ReadCampOption()), "Camp_Remove" },
        { a => new ModifyCampHeal(a.ReadModification(), true), "Camp_ModifyFlatHeal" },
        { a => new ModifyCampHeal(a.ReadModification(), false), "Camp_ModifyHealRatio" },
        { _ => new StartEncounter<Treasure, TreasureModel>(new()), "StartTreasure" },
        { _ => new EndEncounter<Treasure>(), "EndTreasure" },
        { _ => new AddTreasure(1), "Treasure_Add", "AddTreasure" },
        { _ => new StartEncounter<Shop, ShopModel>(new()), "StartShop" },
        { _ => new EndEncounter<Shop>(), "EndShop" },
        { _ => new AddShopDiscount(), "AddShopDiscount" },
        { _ => new AddShopTax(), "AddShopTax" },
        { _ => new UnlimitShopStock(), "UnlimitShopStock" },
        { _ => new UnlimitShopRemoval(), "UnlimitShopRemoval" },
        { _ => new LockShopRemoval(), "LockShopRemoval" },
        { _ => new StartEncounter<Battle, BattleModel>(new(ECharacterCategory.Normal)), "StartBattle" },
        { _ => new StartEncounter<Battle, BattleModel>(new(ECharacterCategory.Elite)), "StartElite" },
        { _ => new StartEncounter<Battle, BattleModel>(new(ECharacterCategory.Boss)), "StartBoss" },
        { _ => new EndEncounter<Battle>(), "EndBattle" },
        { _ => new StartEncounter<Happening, HappeningModel>(new(null, null)), "StartHappening" },
        { _ => new EndEncounter<Happening>(), "EndHappening" },
        { a => new ContinueStory(a.ReadTargetID<HappeningModel>()), "ContinueStory" },
        { a => new RemoveHappeningOption(a.ReadCondition() as HappeningOptionMatch), "RemoveHappening" },
    };

    /// <summary>
    /// The price stands in 【】 and the name of the action to pay for in &lt;&gt;. That action is
    /// made with empty arguments, so it cannot have brackets of its own. A price that is blank, has
    /// a fraction or exceeds the range of int does not parse, and the result is null.
    /// </summary>
    static BaseAction? PayFor(ActionArguments arguments) =>
        int.TryParse(arguments.ReadTargetID(), out int price) ? new PayDropStones(price, XlsxActionReader.NewAction(arguments.ReadActionName(), "")) : null;

    /// <summary>
    /// Reads three different pairs of brackets, so the groups cannot be mistaken for one another:
    /// &lt;Attack&gt;【Unblockable】(毒,2) gives the source Attack, the pattern Unblockable and the
    /// status 毒 at level 2.
    /// </summary>
    static BaseAction DamageAndApply(ActionArguments arguments)
    {
        var action = new DamageAndApply(arguments.ReadDamageSource(), arguments.ReadDamagePattern(), 1);
        // A status without a number has level 1. With nothing in the round brackets the id is
        // empty and the level still 1.
        var (status, level) = arguments.ReadSecondaryEffect();
        // The status is set by a separate call after construction, which is why this keyword has a
        // method instead of a lambda.
        action.SetSecondaryEffect(status, level);
        return action;
    }

    /// <summary>Heals the attacker unless a target stands in the place of the damage pattern.</summary>
    static BaseAction DrainLife(ActionArguments arguments)
    {
        // The owner is added at the end because a reader takes the first group of its brackets: a
        // pattern that already stands in 【】 stays in front and is still the one found below. The
        // text of an ActionArguments cannot be changed, so a new one takes its place, and the
        // lines below must use that one to see the added target.
        if (!XlsxTargetReader.HasTargetData(arguments.Text))
            arguments = new(arguments.Text + XlsxTargetReader.MakeTargetData("Owner"));
        // The place in 【】 may hold a target instead of a pattern. ReadDamagePattern would write
        // such a word down as a fault; QuickParse is handed no notes, so none arises here.
        var damage = new Damage(arguments.ReadDamageSource(), 1, UtilEnum.QuickParse<EDamagePattern>(arguments.ReadTargetID()));
        // The target is read from the text as completed above, which makes the owner the receiver
        // by default. The ratio comes from 『』 and is 1 without such a group, so 『0.5』 passes on
        // 0.5.
        return new DrainLife(damage, XlsxTargetReader.ReadTargetData(arguments.Text), arguments.ReadRatio());
    }

    /// <summary>【an enemy】 and then, in brackets of its own or without any, the zone.</summary>
    static BaseAction Spawn(ActionArguments arguments)
    {
        // The position just after the enemy's group. Without a 】, IndexOf gives -1 and the sum is
        // 0, so the whole text counts as the rest.
        int end = arguments.Text.IndexOf('】') + 1;
        // Cutting off the enemy's group makes a zone in the same brackets the first group of what
        // remains. In 【wolf】 followed by a zone, 】 is at 5 and the rest starts at 6. If nothing
        // follows, as in 【wolf】 alone with its length of 6, the whole text goes to ReadZone.
        string zone = end < arguments.Text.Length ? arguments.Text[end..] : arguments.Text;
        // The enemy is read from the full text, where its group comes first, and the alliance is
        // fixed to Enemy whatever the cell says.
        return new Spawn(arguments.ReadTargetID<AiCharacterModel>(), XlsxTargetReader.ReadZone(zone), 1, ECharacterAlliance.Enemy);
    }

    /// <summary>One pack, or with 【loot】until【condition】 one after the other.</summary>
    static BaseAction OpenCardPack(ActionArguments arguments)
    {
        // Read before the branch, so that the reference to the loot is noted for both forms of the
        // cell.
        string loot = arguments.ReadTargetID<LootCollection>();
        // Found only in lower case. The word is still in the arguments because ExtractArguments
        // strips the keyword piece by piece, and neither 'OpenCardPack' nor 'until' alone contains
        // the joined keyword OpenCardPackuntil.
        int until = arguments.Text.IndexOf("until", StringComparison.Ordinal);
        if (until < 0)
            return new OpenCardPack(loot);
        // Loot and condition use the same brackets, and a reader takes the first group, so the
        // text is split to give each its own part. In 【rare】until【x】 the word starts at 6: the
        // first six characters yield 'rare', the rest yields the condition x. If no group follows
        // 'until', the condition is the one that holds for everything.
        return new OpenCardPacksUntil(BracketsGlossary.TargetIDBrackets.ExtractContents(arguments.Text[..until]), new ActionArguments(arguments.Text[until..]).ReadOptionalCondition());
    }

    /// <summary>
    /// Obtain is generic, and the runtime name of a generic class carries a suffix for its type
    /// parameters, so ReadActionType cannot find it by its plain name. The kind of item is
    /// therefore picked here, and a new kind needs a branch of its own.
    /// </summary>
    static BaseAction? DisableObtain(ActionArguments arguments)
    {
        // Searches the whole text, inside and outside brackets, for a part of a word in either
        // case: 'Cards' and '<card>' both name the card.
        bool Names(string kind) => arguments.Text.Contains(kind, StringComparison.OrdinalIgnoreCase);
        // The first match wins in the order card, potion, relic, so a text that names both a relic
        // and a card disables only the obtaining of cards. A text with none of the three gives
        // null.
        return Names("card") ? Disable.Create(typeof(Obtain<Card>)) : Names("potion") ? Disable.Create(typeof(Obtain<Potion>)) : Names("relic") ? Disable.Create(typeof(Obtain<Relic>)) : null;
    }

    /// <summary>Lets several words share a row.</summary>
    sealed class Table : System.Collections.IEnumerable
    {
        /// <summary>
        /// Uses the default comparer, so a lookup must match the case of the keyword exactly.
        /// Outside code sees this dictionary through All, whose type offers no way to add to it.
        /// </summary>
        public Dictionary<string, Func<ActionArguments, BaseAction?>> Makers { get; } = [];

        /// <summary>
        /// Called once for each row of the initializer. The function comes first because a params
        /// parameter has to be the last one.
        /// </summary>
        public void Add(Func<ActionArguments, BaseAction?> make, params ReadOnlySpan<string> words)
        {
            // All words of a row share one function. A word that is already present makes
            // Dictionary.Add throw, and since this runs in the static initializer of
            // ActionKeywords, a duplicate keyword makes the whole class unusable, not just its
            // row.
            foreach (string word in words)
                Makers.Add(word, make);
        }

        /// <summary>
        /// C# allows the row syntax of an initializer only on a type that implements IEnumerable,
        /// so the table would not compile without this method.
        /// </summary>
        public System.Collections.IEnumerator GetEnumerator() => Makers.GetEnumerator();
    }
}
