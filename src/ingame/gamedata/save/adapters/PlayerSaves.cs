/*
 * Saves the player's belongings and the fighters' health, effects and stat changes. A HeroSave is
 * either captured from a live character or wrapped around a record; reading it builds statuses and
 * powers, and the statuses must be on the character before ApplyModifiers is called. PlayerSave
 * collects from the static PlayerInventory and Shop as well as from the player, and gives back
 * items that are built on first read and then kept. The deck returns in two steps: Deck names the
 * cards, and ApplyCosts restores their costs once a deck has been built from it.
 */
namespace Teka.SaveSystem;

abstract class CharacterSave : SaveState
{
    readonly CharacterSaveData? data;

    protected CharacterSave(CharacterSaveData? data) => this.data = data;

    public int CurrentHP => data?.CurrentHP ?? 0;
    public int CurrentBlock => data?.CurrentBlock ?? 0;
    /// <summary>
    /// Built once and kept, so later reads give the same statuses and not fresh ones.
    /// </summary>
    public List<Status> Statuses => field ??= Rebuild(data?.StatusData, record => new StatusSave(record).Status);
    public List<Power> Powers => field ??= Rebuild(data?.PowersData, record => new PowerSave(record).Power);

    /// <summary>Changes the character's stats as they were. Comes after the statuses, with which some of the changes end.</summary>
    public void ApplyModifiers(ICharacter character)
    {
        foreach (ModifierSaveData record in data?.ModifiersData ?? [])
        {
            if (Modifier.Parse(record) is not { } modifier)
                continue;
            if (record.Duration?.StatusID is { Length: > 0 } id)
            {
                // The change is meant to end with this status, so when the character lacks it the
                // change is dropped rather than left without an end.
                if (character.GetPermanentCollection().GetPermanent<Status>(id) is not { } status)
                    continue;
                new StatusDuration(status).Start(modifier);
            }
            (character.GetStat(modifier.TargetStat) as ModifiableStat)?.AddModifier(modifier);
        }
    }

    /// <summary>What every fighter's record holds.</summary>
    protected static T Capture<T>(ICharacter? character) where T : CharacterSaveData, new()
    {
        // life that is still running down is saved as it will be
        var data = new T { CurrentHP = character?.GetHpLossTarget() ?? 0, CurrentBlock = character?.GetBlock()?.CurrentValue ?? 0 };
        // A null character gives a record with zeros and empty lists, not a null record.
        PermanentCollection? permanents = character?.GetPermanentCollection();
        data.StatusData.AddRange((permanents?.GetAll<Status>(EEffectAffinity.All) ?? []).Select(status => new StatusSave(status).GetSaveData()!));
        data.PowersData.AddRange((permanents?.GetAll<Power>(EEffectAffinity.All) ?? []).Select(power => new PowerSave(power).GetSaveData()!));
        data.ModifiersData.AddRange((character?.GetAllModifiers() ?? []).Select(modifier => new ModifierSave(modifier).GetSaveData()!));
        return data;
    }

    static List<T> Rebuild<TRecord, T>(List<TRecord>? records, Func<TRecord, T?> make) where T : class => [.. (records ?? []).Select(make).OfType<T>()];
}

class HeroSave : CharacterSave
{
    /// <summary>
    /// The same object that the base holds, kept again under its own type to reach the hero's
    /// fields.
    /// </summary>
    readonly HeroSaveData? data;

    public HeroSave(PlayerCharacter? hero) : this(Capture(hero)) { }

    public HeroSave(HeroSaveData? data) : base(data) => this.data = data;

    /// <summary>
    /// Two fallbacks: Avrel when there is no record at all, Any when the saved name matches no
    /// hero.
    /// </summary>
    public EHero HeroType => data == null ? EHero.Avrel : UtilEnum.TryParse(data.HeroType, out EHero hero) ? hero : EHero.Any;
    public int Energy => data?.CurrentEnergy ?? 0;
    public int Block => CurrentBlock;

    public HeroSaveData? GetSaveData() => data;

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
    /// Most of this comes from static state and so describes the run loaded at that moment. The
    /// player gives only the name and the play time, and without a player the deck is saved empty.
    /// </summary>
    public PlayerSave(Player? player) => data = new()
    {
        PlayerName = player?.PlayerName,
        PlayTime = player?.PlayTime ?? 0,
        DeckData = new() { CardList = [.. (player == null ? [] : PlayerInventory.GetCardsInDeck() ?? []).Select(card => Card.ToSaveData(card)!)] },
        Gold = PlayerInventory.TransactionResult,
        RelicList = [.. (PlayerInventory.RelicDisc?.InOrder ?? []).Select(relic => new RelicSave(relic).GetSaveData()!)],
        PotionList = [.. PlayerInventory.GetPotions().Select(potion => new PotionSave(potion).GetSaveData()!)],
        Weapon = PlayerInventory.Weapon is { } weapon ? new WeaponSave(weapon, weapon.GetEnchants()).GetSaveData() : null,
        Armor = PlayerInventory.Armor is { } armor ? new ArmorSave(armor, armor.GetEnchants()).GetSaveData() : null,
        Accessories = [.. PlayerInventory.Accessories.Select(accessory => new AccessorySave(accessory, accessory.GetEnchants()).GetSaveData()!)],
        RemovalCount = Shop.RemovalCount,
        PotionSlots = PlayerInventory.PotionBelt?.Capacity ?? 0,
    };

    public PlayerSave(PlayerSaveData? data) => this.data = data;

    public string? PlayerName => data?.PlayerName;
    public float PlayTime => data?.PlayTime ?? 0;
    public int Gold => data?.Gold ?? 0;
    public int RemovalCount => data?.RemovalCount ?? 0;
    /// <summary>Cards join a deck at its top, so the last one comes first.</summary>
    public DeckModel Deck => field ??= new DeckModel([.. Cards.Select(card => card.ID ?? "").Reverse()]);
    public List<Relic> Relics => field ??= [.. (data?.RelicList ?? []).Select(record => new RelicSave(record).Relic).OfType<Relic>()];
    public List<Potion> Potions => field ??= [.. (data?.PotionList ?? []).Select(record => new PotionSave(record).Potion).OfType<Potion>()];
    public List<Accessory> Accessories => field ??= [.. (data?.Accessories ?? []).Select(record => new AccessorySave(record).Accessory).OfType<Accessory>()];
    /// <summary>
    /// With no weapon saved, WeaponSave wraps a null record and gives null.
    /// </summary>
    public Weapon? Weapon => field ??= new WeaponSave(data?.Weapon).Weapon;
    public Armor? Armor => field ??= new ArmorSave(data?.Armor).Armor;

    /// <summary>Those that the game still has.</summary>
    IEnumerable<CardSaveData> Cards => (data?.DeckData?.CardList ?? []).Where(card => DatabaseManager.Find<CardModel>(card?.ID) != null);

    public PlayerSaveData? GetSaveData() => data;

    /// <summary>What the run has done to the costs of the cards in the rebuilt deck.</summary>
    public void ApplyCosts(Deck? deck)
    {
        // Pairs by position, so call it while the deck still lists its cards as built. Cards
        // leaves out unknown ids here as it does for Deck, or the pairs would shift: saved a, x, b
        // with x unknown gives the model b, a; joining at the top, they are listed as a, b again,
        // and each meets its own record.
        foreach (var (card, record) in (deck?.GetEntities() ?? []).Zip(Cards))
            new CardSave(record).ApplyCosts(card);
    }
}
