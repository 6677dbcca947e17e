/*
 * Shows the camp's buttons and the resting heroine. OnCreate ties each button to a static method
 * of Camp, and Camp.RefreshView in turn decides which options are shown and which can be pressed.
 * ButtonOf is the one place that maps an option to its button. In the lesson dungeon the view
 * leaves the state of the option buttons alone and its leave button does nothing.
 */
namespace Teka.Encounters;

class CampView : EncounterView, ISingletonView
{
    /// <summary>A lesson works the buttons of this dungeon's camp itself.</summary>
    const string LessonDungeon = "c1-e1-3";

    /// <summary>Holds the amount between brackets.</summary>
    [Authored] Label? healDescription;
    [Authored] Button? powerUpButton, findRelicButton, removeCardButton;
    [Authored] Slider? scrollbar;
    /// <summary>Whoever is on her way sits down at the fire.</summary>
    [Authored] Puppet? heroine;
    /// <summary>Where and how large each of them rests: they are of very different heights.</summary>
    [Authored] Dictionary<EHero, SceneObject> seats = [];

    [Authored] public Button? HealButton { get; private set; }
    [Authored] public Button? UpgradeButton { get; private set; }
    public Canvas? UpgradeCanvas => UpgradeButton?.Object.Force<Canvas>();

    static bool IsLesson => Dungeon.Instance?.GetID() == LessonDungeon;

    public void ShowOption(ECampOption option, bool show) => ButtonOf(option).Turn(show);
    public void HideOption(ECampOption option) => ShowOption(option, false);

    public void SetInteractable(ECampOption option, bool interactable)
    {
        // In the lesson this changes nothing either way, so DisableAllInteractions has no effect
        // there.
        if (ButtonOf(option) is { } button && button.Exists() && !IsLesson)
            button.Interactable = interactable;
    }

    public void DisableAllOptions()
    {
        foreach (ECampOption option in Enum.GetValues<ECampOption>())
            HideOption(option);
    }

    public void DisableAllInteractions()
    {
        // The values include None, for which ButtonOf gives null and SetInteractable does nothing.
        foreach (ECampOption option in Enum.GetValues<ECampOption>())
            SetInteractable(option, false);
    }

    public void RefreshHealAmount()
    {
        if (!healDescription.Exists())
            return;
        string text = healDescription.Text;
        int opening = text.IndexOf('('), closing = text.IndexOf(')', opening + 1);
        // At least one character must stand between the brackets, as Replace throws on an empty
        // search text. In "Heal (30)" the brackets are at 5 and 8, so "30" is replaced; the
        // brackets stay, and the next refresh finds the amount again.
        if (opening >= 0 && closing > opening + 1)
            healDescription.Text = text.Replace(text[(opening + 1)..closing], $"{Camp.HealValue}");
    }

    public void ResetScrollbar()
    {
        if (scrollbar.Exists())
            scrollbar.Value = 1;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        HealButton.AddOnPointerDown(Camp.AttemptRest);
        UpgradeButton.AddOnPointerDown(Camp.AttemptCardUpgrade);
        powerUpButton.AddOnPointerDown(Camp.AttemptPowerUp);
        findRelicButton.AddOnPointerDown(Camp.AttemptRelicSearch);
        removeCardButton.AddOnPointerDown(Camp.RemoveCards);
        LeaveButton.AddOnPointerDown(() =>
        {
            // CanCamp also refuses once the option is taken or while an upgrade or removal window
            // is ongoing, so the button cannot leave a second time or in the middle of a change.
            if (Camp.CanCamp() && !IsLesson)
                Camp.Leave();
        });
    }

    protected override void OnLateEnable()
    {
        base.OnLateEnable();
        if (!heroine.Exists() || Player.Hero is not { } hero)
            return;
        heroine.Figure = Assets.Load<Figure>("figures", UtilEnum.NameOf(hero.HeroType).ToLowerInvariant());
        heroine.Pose = "rest";
        foreach (var (whose, seat) in seats)
            seat.Switch(whose == hero.HeroType);
        // A hero without a seat keeps the parent she has; her figure and pose are already set.
        if (!seats.TryGetValue(hero.HeroType, out SceneObject? hers))
            return;
        heroine.Object.SetParent(hers, keepPlace: false);
        // her cape hangs down behind what she sits on
        heroine.Object.MoveToBack();
    }

    /// <summary>
    /// None and unknown values give null, which callers must bear. A new option needs an arm here,
    /// or its button is never shown, hidden or disabled.
    /// </summary>
    Button? ButtonOf(ECampOption option) => option switch
    {
        ECampOption.Heal => HealButton,
        ECampOption.UpgradeCards => UpgradeButton,
        ECampOption.PowerUp => powerUpButton,
        ECampOption.FindRelic => findRelicButton,
        ECampOption.RemoveCards => removeCardButton,
        _ => null,
    };
}
