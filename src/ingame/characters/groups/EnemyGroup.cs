using System.Globalization;
using System.Text.RegularExpressions;

namespace Teka.Characters;

class EnemyGroupModel(string id, string name, IntRange goldAdjustment, string? spriteName, ECharacterCategory category,
    List<CharacterModel>? members, LootCollection? loot, List<BaseModifier>? groupModifiers) : CharacterGroupModel(id, name, members)
{
    public ECharacterCategory Category { get; } = category;
    public IntRange GoldAdjustment { get; } = goldAdjustment;
    public string SpriteName { get; } = spriteName ?? "";
    /// <summary>What the group drops; by default what groups of its category drop.</summary>
    public LootCollection? Loot => field ??= loot ?? LootCollection.GetDefault(Category);
    /// <summary>For all members but minions.</summary>
    public List<BaseModifier> GroupModifiers { get; } = groupModifiers ?? [];

    public bool IsHuge() => Characters.Any(member => member?.CharacterSize is ECharacterSize.Huge or ECharacterSize.Colossal);

    /// <summary>A line for the list of groups that can appear.</summary>
    public string Print() => $"{ID}{{{string.Concat(Characters.Select(member => member?.ID ?? "null enemy,"))}}}\n".Replace(",}", "}");
}

/// <summary>The enemies of one battle, and what they will leave behind.</summary>
partial class EnemyGroup : CharacterGroup<EnemyGroupModel, EnemyGroupView>
{
    readonly List<AiCharacter> lootableEnemies;

    public EnemyGroup(EnemyGroupModel? groupModel) : this(groupModel, null) { }

    public EnemyGroup(EnemyGroupModel? groupModel, EnemyGroupView? view) : base(groupModel, view)
    {
        Category = groupModel?.Category ?? ECharacterCategory.None;
        ExtraGold = groupModel?.GoldAdjustment.RandInclusive ?? 0;
        lootableEnemies = GetEnemies();
    }

    public ECharacterCategory Category { get; }
    public LootCollection? Loot => Model?.Loot;

    /// <summary>What the group carries beside the purses of its members, and what those who fell had stolen.</summary>
    public int ExtraGold { get; private set; }
    public List<string> LootableIDs => lootableEnemies.ConvertAll(enemy => enemy.GetID());

    /// <summary>The purses of the enemies are drawn anew at each look.</summary>
    public int Gold
    {
        get
        {
            int gold = ExtraGold;
            foreach (AiCharacter enemy in lootableEnemies)
                if (!enemy.IsRunaway && enemy.Model is { } model)
                    gold += model.Gold.RandInclusive;
            return gold;
        }
    }

    /// <summary>Reads "Hp(20%), Strength(-2)". What cannot be read is left out.</summary>
    public static List<BaseModifier> ParseModifiers(string? data)
    {
        var modifiers = new List<BaseModifier>();
        foreach (string entry in (data ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            int opening = entry.IndexOf('('), closing = entry.LastIndexOf(')');
            bool hasBrackets = opening >= 0 && closing > opening;
            string inner = hasBrackets ? entry[(opening + 1)..closing] : entry;
            string name = hasBrackets ? entry.Replace($"({inner})", "") : entry;
            EModifierType kind = entry.Contains('%') ? EModifierType.Percentage
                : entry.Contains('*') ? EModifierType.Multiplication
                : entry.Contains('=') ? EModifierType.Substitution : EModifierType.Addition;
            if (int.TryParse(Number().Match(inner).Value, NumberStyles.AllowLeadingSign, null, out int value) && UtilEnum.TryParse(name.Trim(), out EStat stat))
                modifiers.Add(new Modifier(stat, value, kind));
        }
        return modifiers;
    }

    public List<AiCharacter> GetEnemies() => [.. GetEntities().OfType<AiCharacter>()];

    public void ApplyDefaultModifiers(bool resetHp)
    {
        if (Model is not { GroupModifiers: { Count: > 0 } modifiers })
            return;
        foreach (AiCharacter enemy in GetEnemies())
            if (enemy.Category != ECharacterCategory.Minion)
                enemy.ReplaceStats(modifiers, resetHp);
    }

    public void DropLoot(SceneObject? center)
    {
        if (IsLootable() && Loot is { } loot)
            GameTick.RunCoroutine(loot.Drop(this, center));
    }

    public bool IsLootable() => lootableEnemies.Count > 0;

    public void RemoveFromLootable(AiCharacter enemy)
    {
        // An enemy of a battle that was taken up again stands for one of the same kind.
        if (!lootableEnemies.Remove(enemy) && lootableEnemies.FindIndex(other => other.GetID() == enemy.GetID()) is >= 0 and int same)
            lootableEnemies.RemoveAt(same);
    }

    /// <summary>What the fight had done to the loot before it was saved.</summary>
    public void Recall(EnemyGroupSaveData? saved)
    {
        if (saved?.Lootable == null)
            return;
        ExtraGold = saved.ExtraGold;
        List<string> left = [.. saved.Lootable];
        lootableEnemies.RemoveAll(enemy => !left.Remove(enemy.GetID()));
    }

    public void AddStolen(int stolenGold) => ExtraGold += Math.Max(0, stolenGold);

    public bool IsHuge() => Model?.IsHuge() ?? false;

    public bool IsAnyLosingHp()
    {
        foreach (ICharacter enemy in GetEntities())
            if (enemy.IsLosingHp())
                return true;
        return false;
    }

    [GeneratedRegex(@"-*\d+")]
    private static partial Regex Number();
}

class EnemyGroupView : CharacterGroupView
{
    const float MostGap = 40, WayTime = 0.3f;

    /// <summary>How far a crowd may come towards the heroine, beyond its part of the stage.</summary>
    const float Leeway = 190;

    /// <summary>The room that name, life and statuses take, and how small a figure may get before these shrink with it.</summary>
    const float PlateWidth = 316, LeastShare = 0.6f;

    /// <summary>No tag hangs further to the right: the curtain begins there.</summary>
    const float LastTag = 665;

    /// <summary>The part of the stage that is theirs, seen from the middle of the view.</summary>
    [Authored] public Vector2 Room { get; set; } = new(66, 856);

    public override void Add(ICharacter character)
    {
        base.Add(character);
        Spread();
    }

    /// <summary>Few stand at ease in the middle of their part; many move together and get smaller, so that nobody covers anybody.</summary>
    void Spread()
    {
        List<EntitySlot> taken = CharacterSlots.FindAll(slot => slot.Exists() && !slot.IsEmpty());
        float share = 1, scale = 1, most = Room.Y - Room.X + Leeway;
        float Width(EntitySlot slot) => Math.Max(PlateWidth, share * ((slot.View as AiCharacterView)?.Breadth ?? slot.Object.Size.X)) * scale;
        while (share > LeastShare && taken.Sum(Width) > most)
            share -= 0.02f;
        scale = Math.Min(1, most / taken.Sum(Width));
        float needed = taken.Sum(Width), start = Room.X - Math.Clamp(needed - (Room.Y - Room.X), 0, Leeway), room = Room.Y - start;
        float gap = taken.Count < 2 ? 0 : Math.Min(MostGap, (room - needed) / (taken.Count - 1));
        float at = start + Math.Max(0, (room - needed - gap * (taken.Count - 1)) / 2);
        foreach (EntitySlot slot in taken)
        {
            Vector2 place = new(at + Width(slot) / 2, slot.Object.LocalPosition.Y);
            at += Width(slot) + gap;
            slot.Object.Scale = new(scale);
            (slot.View as AiCharacterView)?.Squeeze(share, (LastTag - place.X) / scale);
            if (slot == taken[^1])
                slot.Object.LocalPosition = place;
            else
                Tweens.MoveLocal(slot.Object, place, WayTime);
        }
    }
}
