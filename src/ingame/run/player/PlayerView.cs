/*
 * Holds the labels, images and canvases of the HUD and writes values into them as text. Most
 * values are handed in by PlayerHUD or Player; the HP and the number of floors are read here from
 * the state of the run. The canvases and slots are exposed so that other code can hang its views
 * under them or change their sorting.
 */
using System.Globalization;

namespace Teka;

/// <summary>The HUD of a run: what hangs over every screen of it. Its buttons and its place among windows have a file of their own.</summary>
partial class PlayerView : EntityView, ISingletonView
{
    /// <summary>
    /// The longest time still written in full; SetTimer shows one more with a plus for whatever
    /// lies beyond.
    /// </summary>
    const int MostMinutes = 99;

    [Authored] Canvas? heroCanvas;
    [Authored] Label? playerName;
    [Authored] Image? heroAvatar;
    [Authored] Label? heroName;
    [Authored] Label? goldText;
    [Authored] Canvas? hpCanvas;
    [Authored] Label? hpText;
    [Authored] Canvas? inventoryCanvas;
    [Authored] Canvas? equipmentCanvas;
    /// <summary>Under it hangs the belt.</summary>
    [Authored] Canvas? potionCanvas;
    [Authored] CardPileView? deck;
    [Authored] CardPileView? drawPile;
    [Authored] EntityDiscView? relicDisc;
    [Authored] SceneObject? relicDiscRoot;
    [Authored] SceneObject? weaponSlot;
    [Authored] SceneObject? armorSlot;
    /// <summary>
    /// The order counts: the first accessory goes into the first slot, and so on.
    /// </summary>
    [Authored] List<SceneObject> accessorySlots = [];
    [Authored] Label? playtime;
    [Authored] Label? dungeon;
    /// <summary>On the slip under the dungeon's name.</summary>
    [Authored] Label? rules;
    [Authored] Label? floor;
    [Authored] Label? line;

    /// <summary>
    /// Loaded at the first reading and then shared. A load that gave null is tried again at the
    /// next reading.
    /// </summary>
    public static Sprite? MapButton_Preview => field ??= ABResourceLoadFactory.Load<Sprite>("Art", "igui_mapbutton_on");
    public static Sprite? MapButton_Back => field ??= ABResourceLoadFactory.Load<Sprite>("Art", "igui_mapbutton_on_back");

    public SceneObject? WeaponSlot => weaponSlot;
    public SceneObject? ArmorSlot => armorSlot;
    public Canvas? HeroCanvas => heroCanvas;
    public Canvas? InventoryCanvas => inventoryCanvas;
    public Canvas? EquipmentCanvas => equipmentCanvas;
    public Canvas? PotionCanvas => potionCanvas;
    /// <summary>
    /// PotionBeltView.ResizeBelt sets the size of this object to match the belt.
    /// </summary>
    public SceneObject? PotionsRoot => potionCanvas?.Object;
    public CardPileView? DeckView => deck;
    public CardPileView? DrawPileView => drawPile;
    public Image? HeroAvatar => heroAvatar;
    public SceneObject? GoldTransform => goldText?.Object;
    public Canvas? GoldCanvas => goldText?.Object.Parent?.Force<Canvas>();

    public EntityDiscView? GetRelicDisc() => relicDisc;

    /// <summary>
    /// Without a root of its own the disc's object serves as the parent.
    /// </summary>
    public SceneObject? GetRelicDiscTransform() => relicDiscRoot ?? relicDisc?.Object;

    public void SetPlayerName(string name) => playerName.Write(name);

    public void SetHeroName(string name) => heroName.Write(name);

    public void SetHeroAvatar(Sprite? sprite) => heroAvatar.Picture(sprite);

    /// <summary>
    /// The invariant culture keeps the number's format the same whatever the device's language.
    /// </summary>
    public void SetGold(int gold) => goldText.Write(gold.ToString(CultureInfo.InvariantCulture));

    public void SetTimer(float seconds)
    {
        // Fractions are cut off: 125.9 becomes 125, which is 2 minutes and 5 seconds and reads
        // "2:05".
        int whole = (int)seconds, minutes = whole / 60;
        // 5999 seconds read "99:59", and from 6000 on the label stays at "100+".
        playtime.Write(minutes > MostMinutes ? $"{MostMinutes + 1}+" : $"{minutes}:{whole % 60:00}");
    }

    public void SetDungeonName(string name) => dungeon.Write(RichText.CleanTags(name));

    /// <summary>
    /// An empty text is replaced by a sentence saying that there are no special rules.
    /// </summary>
    public void SetRules(string text) => rules.Write(text == "" ? "特別な決まりはない。" : text);

    /// <summary>A dungeon of a single floor tells none.</summary>
    public void SetFloor(string floorName) => floor.Write(Dungeon.Instance?.Floors >= 2 ? RichText.CleanTags(floorName) : "");

    public void SetRow(int row) => line.Write($"{row}ライン");

    public void RefreshHp()
    {
        // Without a heroine the label keeps its last text.
        if (Player.Hero?.GetHP() is { } hp)
            hpText.Write($"{hp}".Trim());
    }

    public void ShowHp(bool show) => hpCanvas.Turn(show);

    public void SetAccesories(List<Accessory> accessories)
    {
        // Stops at the shorter of the two lists: four accessories on three slots show three. Slots
        // beyond the accessories are left untouched.
        for (int i = 0; i < Math.Min(accessories.Count, accessorySlots.Count); i++)
            accessories[i]?.ShowView(accessorySlots[i]);
    }
}
