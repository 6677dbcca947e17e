using System.Text.RegularExpressions;

namespace Teka.Cards;

/// <summary>A card on screen. The card writes everything that it shows.</summary>
partial class CardView : PlayableView
{
    /// <summary>Numbers are what a player looks for first.</summary>
    const int NumberSize = 68;

    [Authored] Image? newTag, cardBackground, cardFrame, nameFrame, costIcon, typeIcon, rarityIcon;
    /// <summary>Shows at a glance whether it strikes, helps or hinders.</summary>
    [Authored] Image? kindFrame;
    [Authored] Label? costValue, typeText;
    /// <summary>The cost's badge, and the mark of a card that has learned something.</summary>
    [Authored] SceneObject? cost, upgrade;
    /// <summary>The glow of a card that can be played, and the burst with which it begins.</summary>
    [Authored] Image? usabilityFrame;
    [Authored] Particles? usabilityStart;
    [Authored] Colour upgradeColor = Colour.White;
    ECardType type = ECardType.None;

    /// <summary>Moves the face of the card as paper moves.</summary>
    [Authored] public StiffPaper? Paper { get; private set; }

    /// <summary>Above the card's own, so that a cost can be shown while the card lies in the dark.</summary>
    public Canvas? CostCanvas => cost.Exists() ? cost.Force<Canvas>() : null;
    public Particles? UsabilityStart => usabilityStart;

    /// <summary>Next to the cost, where a full hand leaves it to be read, or in the middle.</summary>
    public void WriteNameAside(bool aside) => NameText?.Align = aside ? Align.Left : Align.Centre;

    public void SetBackground(ECardType cardType)
    {
        if (GameResources.Backgrounds.TryGetValue(cardType, out Sprite? background))
            SetBackground(background);
    }

    public void SetBackground(Sprite? background) => cardBackground.Picture(background);

    public void SetFrame(ERarity rarity)
    {
        if (GameResources.Frames.TryGetValue(rarity, out Sprite? frame))
            SetFrame(frame);
    }

    public void SetFrame(Sprite? frame) => cardFrame.Picture(frame);

    public void SetRarity(ERarity rarity)
    {
        if (GameResources.RarityIcons.TryGetValue(rarity, out Sprite? icon))
            SetRarity(icon);
    }

    public void SetRarity(Sprite? icon) => ShowPicture(rarityIcon, icon);

    public void SetType(ECardType type)
    {
        this.type = type;
        typeText.Write(CardUtils.GetTypeName(type));
        kindFrame.Picture(CardAssets.GetKindFrame(type));
        nameFrame.Picture(CardAssets.GetNameFrame(type));
        ShowPicture(typeIcon, type switch
        {
            ECardType.Nuisance => CardAssets.NuisanceIcon,
            ECardType.Curse => CardAssets.CurseIcon,
            _ => GameResources.AttackIcons.GetValueOrDefault(type),
        });
    }

    /// <summary>Numbers stand out in the colour of the card's kind, unless something has coloured them already.</summary>
    public override void SetDescription(string text)
    {
        string colour = type switch
        {
            ECardType.Skill => "technique",
            ECardType.Power => "assist",
            ECardType.Nuisance => "trouble",
            ECardType.Curse => "hazard",
            _ => "offence",
        };
        int coloured = 0;
        base.SetDescription(TagOrNumber().Replace(text, found =>
        {
            if (found.Value[0] != '<')
                return coloured > 0 ? $"<size={NumberSize}>{found.Value}</size>" : $"<color={colour}><size={NumberSize}>{found.Value}</size></color>";
            coloured += found.Value.StartsWith("<color", StringComparison.OrdinalIgnoreCase) ? 1 : found.Value.StartsWith("</color", StringComparison.OrdinalIgnoreCase) ? -1 : 0;
            return found.Value;
        }));
    }

    public void ShowCost(bool isShow) => cost.Turn(isShow);
    public void SetCost(string text) => costValue.Write(text);
    public void SetCostFrame(EHero category) => SetCostFrame(CardAssets.GetCostIcon(category));
    public void SetCostFrame(Sprite? icon) => costIcon.Picture(icon);

    public void SetUpgrade(bool isUpgraded)
    {
        upgrade.Turn(isUpgraded);
        nameFrame.Tint(isUpgraded ? upgradeColor : Colour.White);
    }

    public void ShowNewTag(bool show) => newTag.Turn(show);

    /// <summary>The glow of a card that can be played now.</summary>
    public void SetPlayablity(bool isUsable, Sprite? frameSprite, bool isUsabilityChange)
    {
        if (!usabilityFrame.Exists())
            return;
        usabilityFrame.Turn(isUsable);
        if (!isUsable)
            return;
        usabilityFrame.Picture(frameSprite);
        if (isUsabilityChange && usabilityStart.Exists())
        {
            usabilityStart.Turn(true);
            usabilityStart.Play();
        }
    }

    protected override void OnLateEnable()
    {
        if (CanvasGroupRect is { } face)
            face.LocalPosition = default;
    }

    protected override void OnDisable()
    {
        OnLateEnable();
        if (CanvasGroup.Exists())
            CanvasGroup.Effect = null;
    }

    static void ShowPicture(Image? image, Sprite? sprite)
    {
        if (sprite != null)
            image.Picture(sprite);
        image.Turn(sprite != null);
    }

    [GeneratedRegex("<[^>]*>|[0-9]+")]
    private static partial Regex TagOrNumber();
}
