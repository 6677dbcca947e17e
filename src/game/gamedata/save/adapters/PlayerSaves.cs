/*
 * Converts fighters and the player's belongings to save records and back. Building from a live
 * object gathers its state into a record at once; building from a record only stores it, and the
 * live objects are made on first read and then kept. Both ways end in the same stored record,
 * which the properties read and GetSaveData returns. Changes to rebuilt objects are not gathered
 * again, so saving later state takes a new instance.
 */
namespace Teka.SaveSystem;

abstract class CharacterSave : SaveState
{
    readonly CharacterSaveData? data;

    protected CharacterSave(CharacterSaveData? data) => this.data = data;

    public int CurrentHP => data?.CurrentHP ?? 0;
    public int CurrentBlock => data?.CurrentBlock ?? 0;
    /// <summary>
    /// Built once and cached: later reads share the same list and the same live statuses.
    /// </summary>
    public List<Status> Statuses => field ??= Rebuild(data?.StatusData, record => new StatusSave(record).Status);
    public List<Power> Powers => field ??= Rebuild(data?.PowersData, record => new PowerSave(record).Power);
    public List<BaseModifier> Modifiers => field ??= Rebuild(data?.ModifiersData, record => new ModifierSave(record).Modifier);

    /// <summary>What every fighter's record holds.</summary>
    protected static T Capture<T>(ICharacter? character) where T : CharacterSaveData, new()
    {
        // A missing character, or one without HP or block, is recorded with zeros rather than
        // failing.
        var data = new T { CurrentHP = character?.GetHP()?.CurrentValue ?? 0, CurrentBlock = character?.GetBlock()?.CurrentValue ?? 0 };
        PermanentCollection? permanents = character?.GetPermanentCollection();
        data.StatusData.AddRange((permanents?.GetAll<Status>(EEffectAffinity.All) ?? []).Select(status => new StatusSave(status).GetSaveData()!));
        data.PowersData.AddRange((permanents?.GetAll<Power>(EEffectAffinity.All) ?? []).Select(power => new PowerSave(power).GetSaveData()!));
        // what lasts as long as a status comes back with the status
        data.ModifiersData.AddRange((character?.GetAllModifiers() ?? []).Where(modifier => modifier.GetDuration() is not StatusDuration).Select(modifier => new ModifierSave(modifier).GetSaveData()!));
        return data;
    }

    /// <summary>
    /// Records that yield null are dropped, so three records with one unusable give a list of two,
    /// and positions need not match those in the save. A null record list gives an empty one.
    /// </summary>
    static List<T> Rebuild<TRecord, T>(List<TRecord>? records, Func<TRecord, T?> make) where T : class => [.. (records ?? []).Select(make).OfType<T>()];
}

class HeroSave : CharacterSave
{
    /// <summary>
    /// Holds the same record as the base class's private field, but typed so that the hero type and
    /// energy can be reached.
    /// </summary>
    readonly HeroSaveData? data;

    public HeroSave(PlayerCharacter? hero) : this(Capture(hero)) { }

    public HeroSave(HeroSaveData? data) : base(data) => this.data = data;

    /// <summary>
    /// No record at all gives Avrel, while a record whose hero name can't be parsed gives Any.
    /// </summary>
    public EHero HeroType => data == null ? EHero.Avrel : UtilEnum.TryParse(data.HeroType, out EHero hero) ? hero : EHero.Any;
    public int Energy => data?.CurrentEnergy ?? 0;
    public int Block => CurrentBlock;

    public HeroSaveData? GetSaveData() => data;

    /// <summary>
    /// Fills the shared part through the generic Capture of the base class, then adds what only a
    /// hero has. The hero type is stored by name, which HeroType parses back.
    /// </summary>
    static HeroSaveData Capture(PlayerCharacter? hero)
    {
        var data = Capture<HeroSaveData>(hero);
        data.HeroType = UtilEnum.NameOf(hero?.HeroType ?? EHero.Avrel);
        data.CurrentEnergy = hero?.Energy?.CurrentValue ?? 0;
        return data;
    }
}

class PlayerSave : SaveState
{
    readonly PlayerSaveData? data;

    /// <summary>
    /// Only the name and play time come from the player passed in; gold, cards, relics, potions and
    /// equipment are read from the static PlayerInventory, and the removal count from Shop. Build
    /// this while those still hold the state to be saved.
    /// </summary>
    public PlayerSave(Player? player) => data = new()
    {
        PlayerName = player?.PlayerName,
        PlayTime = player?.PlayTime ?? 0,
        DeckData = new() { CardList = [.. (player == null ? null : PlayerInventory.GetCardsInDeck() ?? [])!.Select(card => Card.ToSaveData(card)!)] },
        Gold = PlayerInventory.TransactionResult,
        RelicList = [.. (PlayerInventory.GetRelics() ?? []).Select(relic => new RelicSave(relic).GetSaveData()!)],
        PotionList = [.. PlayerInventory.GetPotions().Select(potion => new PotionSave(potion).GetSaveData()!)],
        Weapon = PlayerInventory.Weapon is { } weapon ? new WeaponSave(weapon, weapon.GetEnchants()).GetSaveData() : null,
        Armor = PlayerInventory.Armor is { } armor ? new ArmorSave(armor, armor.GetEnchants()).GetSaveData() : null,
        Accessories = [.. PlayerInventory.Accessories.Select(accessory => new AccessorySave(accessory, accessory.GetEnchants()).GetSaveData()!)],
        RemovalCount = Shop.RemovalCount,
    };

    public PlayerSave(PlayerSaveData? data) => this.data = data;

    public string? PlayerName => data?.PlayerName;
    public float PlayTime => data?.PlayTime ?? 0;
    public int Gold => data?.Gold ?? 0;
    public int RemovalCount => data?.RemovalCount ?? 0;
    /// <summary>
    /// Only card ids go into the deck model; a null entry becomes an empty id, so the number of
    /// cards is kept.
    /// </summary>
    public DeckModel Deck => field ??= new DeckModel([.. (data?.DeckData?.CardList ?? []).Select(card => card?.ID ?? "")]);
    public List<Relic> Relics => field ??= [.. (data?.RelicList ?? []).Select(record => new RelicSave(record).Relic).OfType<Relic>()];
    public List<Potion> Potions => field ??= [.. (data?.PotionList ?? []).Select(record => new PotionSave(record).Potion).OfType<Potion>()];
    public List<Accessory> Accessories => field ??= [.. (data?.Accessories ?? []).Select(record => new AccessorySave(record).Accessory).OfType<Accessory>()];
    /// <summary>
    /// A null result is not cached, so with no weapon to rebuild each read tries again.
    /// </summary>
    public Weapon? Weapon => field ??= new WeaponSave(data?.Weapon).Weapon;
    public Armor? Armor => field ??= new ArmorSave(data?.Armor).Armor;

    public PlayerSaveData? GetSaveData() => data;
}
