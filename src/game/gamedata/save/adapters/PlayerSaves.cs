namespace Teka.SaveSystem;

abstract class CharacterSave : SaveState
{
    protected CharacterSave(ICharacter? character) { }
    protected CharacterSave(CharacterSaveData? data) { }
    public int CurrentHP => 0;
    public List<Status> Statuses => [];
    public List<Power> Powers => [];
    public List<BaseModifier> Modifiers => [];
}

class HeroSave : CharacterSave
{
    public HeroSave(PlayerCharacter? hero) : base(hero) { }
    public HeroSave(HeroSaveData? data) : base(data) { }
    public HeroSaveData? GetSaveData() => null;
    public EHero HeroType => EHero.None;
    public int Energy => 0;
    public int Block => 0;
}

class PlayerSave : SaveState
{
    public PlayerSave(Player? player) { }
    public PlayerSave(PlayerSaveData? data) { }
    public PlayerSaveData? GetSaveData() => null;
    public string? PlayerName => null;
    public float PlayTime => 0;
    public int Gold => 0;
    public int RemovalCount => 0;
    public DeckModel Deck => new(new List<CardModel>());
    public List<Relic> Relics => [];
    public List<Potion> Potions => [];
    public List<Accessory> Accessories => [];
    public Weapon? Weapon => null;
    public Armor? Armor => null;
}
