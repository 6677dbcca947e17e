/*
 * Holds the belongings of one player and keeps the HUD in step with them. Gold changes in play run
 * as coroutines that take turns through IsTransaction, while expected and waiting let
 * TransactionResult tell the outcome before the counting is over. Equipment is obtained first and
 * then shown in its slot. The relic disc and the potion belt are made when they are first asked
 * for, and Clear deletes the belongings again.
 */
namespace Teka;

/// <summary>What one player carries: gold, potions, talismans and equipment.</summary>
class Inventory(Player? player)
{
    public const int AccessorySlots = 3;

    /// <summary>What the gold will be when everything asked for so far has been counted.</summary>
    int expected;

    /// <summary>Transactions that were asked for and are not done.</summary>
    int waiting;

    /// <summary>
    /// Set straight into the field, so the starting gold raises no event and touches no view.
    /// </summary>
    int gold = Player.Hero?.Model?.Gold ?? 0;
    EntityDisc<Relic>? relicDisc;

    public PlayerView? PlayerView => player?.GetRawView() as PlayerView;

    /// <summary>Shown at once and without a popup. Play goes over <see cref="AddGold"/> and <see cref="RemoveGold"/>.</summary>
    public int Gold
    {
        get => gold;
        set
        {
            // Gold never falls below zero: setting -5 stores 0. Each step of a running count
            // passes through here, so the view and the listeners follow it.
            gold = Math.Max(0, value);
            PlayerView?.SetGold(gold);
            GameEvents.RaiseEvent(new RefreshGoldEvent());
        }
    }

    /// <summary>Gold is being counted up or down.</summary>
    public bool IsTransaction { get; private set; }
    /// <summary>The gold when all counting is done.</summary>
    public int TransactionResult => waiting > 0 ? expected : Gold;
    public EntityDisc<Relic> RelicDisc => relicDisc ?? MakeRelicDisc();
    public PotionBelt PotionBelt => field ??= new PotionBelt();
    public int PotionCapacity => PotionBelt.Capacity;
    public int PotionCount => PotionBelt.GetSize();
    public int PotionSpace => PotionCapacity - PotionCount;
    public Weapon? Weapon { get; private set; }
    public Armor? Armor { get; private set; }
    public List<Accessory> Accessories { get; } = [];

    public void AddGold(int amount)
    {
        if (amount > 0)
            GameTick.RunCoroutine(ChangeGold(amount));
    }

    public void RemoveGold(int amount)
    {
        if (amount > 0)
            GameTick.RunCoroutine(ChangeGold(-amount));
    }

    /// <summary>Counts the gold up or down in front of the player, one transaction after the other.</summary>
    public IEnumerator<Wait> ChangeGold(int amount)
    {
        // Only gains go through the stat, which serves as a calculator: the amount goes in as its
        // raw value and comes out modified. Losses stay as they were asked for.
        if (amount > 0 && Player.Hero?.GetStat<ModifiableStat>(EStat.WealthGain) is { } wealthGain)
        {
            wealthGain.RawValue = amount;
            amount = wealthGain.Value;
        }
        // Must be worked out before waiting goes up, or TransactionResult would hand back an
        // outdated expected. With 100 gold, a gain of 50 makes it 150, and a loss of 30 asked for
        // meanwhile makes it 120.
        expected = Math.Max(0, TransactionResult + amount);
        waiting++;
        while (IsTransaction)
            yield return default;
        IsTransaction = true;
        try
        {
            // Taken after the wait, so it builds on what earlier transactions left. The steps need
            // not add up to the amount: 10 is counted in four steps of 3, which makes 12, and so
            // the exact total is set after the loop.
            int size = Math.Abs(amount), step = Math.Max(1, size / 3), final = Math.Max(0, Gold + amount);
            if (amount > 0)
                Popup.GainGoldPopup(size);
            else if (amount < 0)
                Popup.LoseGoldPopup(size);
            if (amount != 0)
            {
                SFX.Play("se_227_coin");
                for (int i = 0; i <= size; i += step)
                {
                    Gold += Math.Sign(amount) * step;
                    yield return GameTick.wait150ms;
                }
            }
            Gold = final;
            GameEvents.RaiseEvent(new GainGoldEvent(Player.Hero, amount));
        }
        finally
        {
            // In a finally, because a count that throws or is disposed halfway would otherwise
            // leave IsTransaction on and keep later ones waiting forever.
            IsTransaction = false;
            waiting--;
        }
    }

    public List<Potion> GetPotions() => PotionBelt.GetEntities();

    public void TogglePotions() => PotionBelt.ToggleView();

    public void AddPotion(Potion potion)
    {
        PotionBelt.Add(potion);
        potion.SetCurrentZone(EZone.PotionZone);
    }

    public void RemovePotion(Potion potion)
    {
        PotionBelt.Remove(potion);
        potion.SetCurrentZone(EZone.None);
    }

    public void EquipWeapon(Weapon? weapon)
    {
        if (weapon == null)
            return;
        Weapon?.Delete();
        if (!weapon.CanObtain())
            return;
        weapon.ObtainImmediate();
        Weapon = weapon;
        weapon.ShowView(PlayerView?.WeaponSlot);
    }

    public void EquipArmor(Armor? armor)
    {
        if (armor == null)
            return;
        Armor?.Delete();
        if (!armor.CanObtain())
            return;
        armor.ObtainImmediate();
        Armor = armor;
        armor.ShowView(PlayerView?.ArmorSlot);
    }

    /// <param name="accessories">An empty place uses up its slot.</param>
    public void EquipAccessories(List<Accessory?>? accessories)
    {
        // Null or an empty list leaves the accessories that are worn as they are.
        if (accessories is not { Count: > 0 })
            return;
        Accessories.ForEach(accessory => accessory.TrashView());
        Accessories.Clear();
        // The slots are counted before empty places are skipped: of [null, a, b, c] only a and b
        // can be put on.
        foreach (Accessory? accessory in accessories.Take(AccessorySlots))
            if (accessory?.CanObtain() == true)
            {
                accessory.ObtainImmediate();
                Accessories.Add(accessory);
            }
        PlayerView?.SetAccesories(Accessories);
    }

    public void Clear()
    {
        // Walks a copy, so that a deletion may change the disc's own list during the loop.
        foreach (Relic relic in RelicDisc.GetEntities().ToList())
            relic.Delete();
        foreach (Potion potion in GetPotions().ToList())
            potion.Delete();
        Accessories.ForEach(accessory => accessory.Delete());
        Weapon?.Delete();
        Armor?.Delete();
        PlayerGold.Clear();
    }

    EntityDisc<Relic> MakeRelicDisc()
    {
        // Stored before the view and the zone are set up, so that a read of RelicDisc during these
        // steps finds this disc instead of making a second one.
        relicDisc = new EntityDisc<Relic>(null, PlayerView?.GetRelicDisc() ?? GameView.Fetch<EntityDiscView>());
        relicDisc.ShowView(PlayerView?.GetRelicDiscTransform());
        ZoneManager.AddZone(new RelicZone(null, relicDisc));
        return relicDisc;
    }
}
