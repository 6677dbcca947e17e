using System.Globalization;

namespace Teka.Encounters;

partial class BattleView
{
    /// <summary>From here on the number is not told any more.</summary>
    const int MostEnergyTold = 9;

    [Authored] SceneObject? energyRoot;
    [Authored] Label? energyText;
    /// <summary>From left to right: the first one stands for the first point of energy.</summary>
    [Authored] List<ManaOrb> energyOrbs = [];
    [Authored] Sprite? manaOrb;
    /// <summary>The shown card would put it out.</summary>
    [Authored] Sprite? manaOrbCost;
    /// <summary>The last light, when there is more energy than lights.</summary>
    [Authored] Sprite? manaOverflow;
    /// <summary>The last light, when the shown card takes just what lies beyond it.</summary>
    [Authored] Sprite? manaOverflowCost;
    [Authored] Image? comboBackground;
    [Authored] Label? comboCount;
    [Authored] ComboColors? combo;

    public IReadOnlyList<ManaOrb> EnergyOrbs => energyOrbs;
    public SceneObject? EnergyRoot => energyRoot ?? Rect;
    public Canvas? EnergyCanvas => EnergyRoot?.Force<Canvas>();

    static int HeroEnergy => Player.Hero?.Energy?.CurrentValue ?? 0;

    public void RefreshEnergy() => SetEnergy(HeroEnergy);

    public void SetEnergy(int currentEnergy)
    {
        energyText.Write(currentEnergy > MostEnergyTold ? $"{MostEnergyTold}+" : currentEnergy.ToString(CultureInfo.InvariantCulture));
        if (energyOrbs.Count == 0)
            return;
        for (int i = 0; i < energyOrbs.Count; i++)
        {
            if (i < currentEnergy)
                energyOrbs[i].TurnOn(manaOrb);
            else
                energyOrbs[i].TurnOff();
        }
        if (energyOrbs.Count < currentEnergy)
            energyOrbs[^1].SetIcon(manaOverflow);
        if (Hand.InPreview is { } shown)
            PreviewEnergyCost(shown);
    }

    /// <summary>Marks the lights that the card would put out.</summary>
    public void PreviewEnergyCost(Card? card)
    {
        int count = energyOrbs.Count, energy = HeroEnergy, left = Math.Max(0, energy - (card?.Cost?.Value ?? 0));
        if (count == 0)
            return;
        if (left == count)
            energyOrbs[^1].SetIcon(manaOverflowCost);
        for (int i = Math.Min(count - 1, energy); i >= left; i--)
            energyOrbs[i].SetIcon(manaOrbCost);
    }

    /// <param name="cardType">Of the card that was played.</param>
    public void SetComboCount(ECardType cardType, int count)
    {
        if (count < 1)
        {
            TintComboBackground(Colour.Clear);
            comboCount.Write(" ");
            return;
        }
        comboCount.Write(count.ToString(CultureInfo.InvariantCulture));
        ComboColors colours = combo ??= new();
        (Colour background, Colour text) = cardType switch
        {
            _ when CardUtils.IsAttackCard(cardType) => (Combo.GetComboLevel() switch { <= 1 => colours.AttackLv1Color, 2 => colours.AttackLv2Color, _ => colours.AttackLv3Color }, colours.AttackTextColor),
            ECardType.Power => (colours.AssistColor, colours.AssistTextColor),
            ECardType.Skill => (colours.TechColor, colours.TechTextColor),
            _ => (Colour.White, Colour.White),
        };
        TintComboBackground(background);
        TintComboText(text);
    }

    /// <summary>There is too little of it.</summary>
    public void PointAtEnergy()
    {
        if (EnergyRoot is { } medal)
            Tweens.InTurn(Tweens.Scale(medal, 1.16f, 0.07f), Tweens.Scale(medal, 1, 0.22f).Eased(Ease.OutBack));
    }

    public void TintComboBackground(Colour color) => comboBackground.Tint(color);

    public void TintComboText(Colour color) => comboCount.Write($"<color={color.ToString()[..7]}>{comboCount?.Text}</color>");
}

/// <summary>One point of the energy display: a light that pops on and goes out.</summary>
class ManaOrb : EntityView
{
    const float Time = 0.18f;

    Tween? change;

    public Image? CurrentIcon => field ??= Get<Image>();
    public bool IsOn { get; private set; }

    public void TurnOn(Sprite? icon)
    {
        if (!this.Exists())
            return;
        SetIcon(icon);
        Object.Switch(true);
        if (!IsOn)
            Grow(1, Ease.OutBack);
        IsOn = true;
    }

    public void TurnOff()
    {
        if (!this.Exists())
            return;
        if (IsOn)
            // it may have been lit again meanwhile
            Grow(0, Ease.InBack).Then(() => Object.Switch(IsOn));
        else if (change is not { IsPlaying: true })
            Object.Switch(false);
        IsOn = false;
    }

    public void SetIcon(Sprite? icon) => CurrentIcon.Picture(icon);

    Tween Grow(float to, Ease ease)
    {
        change?.Kill();
        return change = Tweens.Scale(Object, to, Time).Eased(ease);
    }
}
