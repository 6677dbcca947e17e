using Protocol;

namespace Outgame.UI.Widget;

/// <summary>
/// How any item looks, in any size: its picture in the frame of its rarity, or, for a card, the card. Each <c>Show</c> takes all marks away;
/// whoever wants one sets it afterwards.
/// </summary>
sealed class ItemFace : Component, ILayout
{
    /// <summary>The side for which the template is drawn.</summary>
    const float Side = 140;

    const float FillerAlpha = 0.3294f;

    /// <summary>Is scaled to the object's size.</summary>
    [Authored(Required = true)] SceneObject stage = null!;

    /// <summary>Holds the square or the card, without the marks.</summary>
    [Authored(Required = true)] SceneObject thing = null!;

    [Authored(Required = true)] SceneObject square = null!, marks = null!, chosen = null!, fresh = null!, got = null!, plus = null!, gauge = null!;
    [Authored(Required = true)] Image icon = null!, frame = null!, progress = null!;
    [Authored(Required = true)] Label count = null!, rate = null!;
    [Authored(Required = true)] Stars stars = null!;

    /// <summary>By rarity, from none to SSR.</summary>
    [Authored(Required = true)] List<Sprite> frames = [];

    [Authored(Required = true)] Sprite shadowFrame = null!;

    /// <summary>Shows the stars of a material by itself.</summary>
    [Authored] bool showsStars = true;

    CardFace? card;
    Vector2 fittedTo;

    /// <summary>One picture for each slot of a piece of equipment.</summary>
    [Authored] public List<Image> UpgradeSlots { get; private set; } = [];

    public bool IsChosen { get => chosen.IsOn; set => chosen.Switch(value); }

    public bool IsNew { get => fresh.IsOn; set => fresh.Switch(value); }

    /// <summary>Stamped and grey: it has been had.</summary>
    public bool IsGot
    {
        get => got.IsOn;
        set
        {
            got.Switch(value);
            IsGrey = value;
        }
    }

    /// <summary>Without colour: not owned, or out of reach.</summary>
    public bool IsGrey
    {
        get;
        set => thing.SetGrey(field = value);
    }

    /// <summary>At the lower right, such as "×3".</summary>
    public string Count { get => count.Text; set => count.Text = value; }

    /// <summary>Whether it is the empty place of a grid.</summary>
    public bool IsVacant => frame.Sprite == shadowFrame;

    bool ShowsCard => card?.Object.IsOn == true;

    /// <param name="item">None gives the empty place of a grid.</param>
    public void Show(IInventoryStorable? item, bool isUpgraded = false)
    {
        Show(item?.GetIcon(), (DataRarity)(item?.GetRarity() ?? 0));
        if (item is Card.Item row)
        {
            square.Switch(false);
            card ??= CardFace.Make(thing);
            card.Object.Switch(true);
            ShowUpgraded(row, isUpgraded);
            Fit();
        }
        else if (item == null)
        {
            frame.Sprite = shadowFrame;
            frame.Tint = Colour.White.WithAlpha(FillerAlpha);
            square.Get<Image>()!.Enabled = false;
        }
        stars.Show(showsStars && item is Material.Item material ? material.GetSubrarity() : 0);
    }

    /// <summary>For what has no row of its own.</summary>
    public void Show(Sprite? picture, DataRarity rarity)
    {
        card?.Object.Switch(false);
        square.Switch(true);
        square.Get<Image>()!.Enabled = true;
        icon.Sprite = picture;
        frame.Sprite = frames[Math.Clamp((int)rarity, 0, frames.Count - 1)];
        frame.Tint = Colour.White;
        IsChosen = IsNew = IsGot = false;
        Count = "";
        plus.Switch(false);
        stars.Show(0);
        ShowProgress(null);
        ShowEffects(null);
        Fit();
    }

    /// <summary>Turns the card that is shown into its better version, or back, and leaves the other marks.</summary>
    public void ShowUpgraded(IInventoryStorable? item, bool isUpgraded)
    {
        if (item is not Card.Item row)
            return;
        card?.Show(row, isUpgraded);
        plus.Switch(isUpgraded);
    }

    public void ShowStock(int owned) => Count = owned <= Material.MaximumNumber ? $"×{owned}" : $"×{Material.MaximumNumber}+";

    /// <param name="percent">None takes the gauge away.</param>
    public void ShowProgress(float? percent)
    {
        gauge.Switch(percent != null);
        progress.Fill = (percent ?? 0) / 100;
        rate.Text = $"{(int)(percent ?? 0)}%";
    }

    /// <summary>Shows what is worked into the slots of a piece of equipment; for anything else, nothing.</summary>
    public void ShowEffects(IInventoryStorable? item)
    {
        for (int slot = 0; slot < UpgradeSlots.Count; slot++)
        {
            IInventoryStorable? effect = EffectIn(item, slot);
            UpgradeSlots[slot].Sprite = effect?.GetIcon();
            UpgradeSlots[slot].Object.Switch(effect != null);
        }
    }

    /// <summary>Makes a button of each effect's picture.</summary>
    /// <param name="pressed">Is told the slot.</param>
    public void OnEffectPressed(Action<int> pressed)
    {
        foreach (var (slot, picture) in UpgradeSlots.Index())
        {
            picture.TakesPointer = true;
            picture.Object.Add<Button>().Clicked.Add(() => pressed(slot));
        }
    }

    public static IInventoryStorable? EffectIn(IInventoryStorable? item, int slot)
        => item is Equipment.Item equipment && slot < equipment.SlotNum && equipment.Slots[slot] is { IsUnlock: true, EffectID: > 0 and var id }
            ? NetworkDataStorage.Table<StrengthenEffect>().GetItem(id)
            : null;

    public void Measure() { }

    public void Arrange()
    {
        if (fittedTo != Object.Size)
            Fit();
    }

    /// <summary>The square takes the shorter side; a card takes all the room that it can.</summary>
    void Fit()
    {
        fittedTo = Object.Size;
        float scale = Math.Max(1, Math.Min(fittedTo.X, fittedTo.Y)) / Side;
        Vector2 share = fittedTo / scale / CardFace.Size;
        float cardScale = Math.Min(share.X, share.Y);
        stage.Scale = new(scale);
        card?.Object.Scale = new(cardScale);
        marks.Size = ShowsCard ? CardFace.Size * cardScale : new(Side);
    }
}
