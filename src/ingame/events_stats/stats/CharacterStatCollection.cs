/*
 * Builds the stats that a fighter starts with. The base constructor adds what all fighters share,
 * and the heroine's constructor runs after it to add energy and a row of plain modifiable
 * counters. Hit points, energy and potion slots start from the character's model, and a missing
 * character turns them into 0 instead of failing.
 */
namespace Teka.StatSystem;

/// <summary>What every fighter has.</summary>
class CharacterStatCollection : StatCollection
{
    public CharacterStatCollection(ICharacter? character)
    {
        Character = character;
        // Rolled once, here, with both ends of the range possible, so two characters of one model
        // can start with different hit points.
        Add(new VitalStat("HP", EStat.Hp, character?.GetModelAs<CharacterModel>()?.HpRange.RandInclusive ?? 0));
        Add(new VariableStat("Block", EStat.Block));
        Add(new ViewableStat(new ParameterModel("攻撃力", "ダメージを与える時、この数値分増減する。",
            "オフェンスカードや敵の行動において、この数値分与えるダメージが低下する。", Str_Up, Str_Down), character, EStat.Strength, 0));
        Add(new ViewableStat(new ParameterModel("防御力", "ブロックを獲得する時、この数値分増減する。",
            "テクニックカードや敵の行動において、この数値分付与ブロック数が低下する。", Agi_Up, Agi_Down), character, EStat.Agility, 0));
        Add(new CharacterStat("BlockRetain", EStat.BlockRetain));
        Add(new VariableStat("BlockPreserve", EStat.BlockPreserve, overflow: false));
    }

    /// <summary>
    /// This icon and the three below are loaded at first use and then kept; a null result is not
    /// kept, so the next read tries again.
    /// </summary>
    public static Sprite? Str_Up => field ??= LoadIcon("Icon_state47");
    public static Sprite? Str_Down => field ??= LoadIcon("Icon_state03");
    public static Sprite? Agi_Up => field ??= LoadIcon("Icon_state48");
    public static Sprite? Agi_Down => field ??= LoadIcon("Icon_state04");
    protected ICharacter? Character { get; }

    public override SceneObject? GetTransform() => Character == null ? base.GetTransform() : Character.GetTransform();

    static Sprite? LoadIcon(string name) => ABResourceLoadFactory.Load<Sprite>(GameResources.IconsPath + name);
}

/// <summary>What only the heroine has: energy, and the numbers that her cards and purse follow.</summary>
class HeroStatCollection : CharacterStatCollection
{
    public HeroStatCollection(PlayerCharacter? character) : base(character)
    {
        Add(new VitalStat(UtilEnum.NameOf(EStat.Energy), EStat.Energy, character?.Model?.MaxEnergy ?? 0, startRatio: 0, overflow: true));
        AddPlain(EStat.HandRetain);
        // The 5 is set here and not read from the model, so it holds without a character too.
        AddPlain(EStat.HandOpening, 5);
        AddPlain(EStat.PotionSlots, character?.Model?.PotionSlots ?? 0);
        AddPlain(EStat.Draw);
        AddPlain(EStat.Discard);
        AddPlain(EStat.Exile);
        AddPlain(EStat.WealthGain);
        AddPlain(EStat.GachaBoost);
    }

    void AddPlain(EStat stat, int value = 0) => Add(new CharacterStat(UtilEnum.NameOf(stat), stat, value));
}
