/*
 * Draws the heroine's pose, her life figures and bars, and the preview of coming damage. SetPose
 * maps a game pose to a puppet pose and adds a lunge or recoil. SetHp shows life together with
 * expected damage, while SetCurrentHp shows life alone; both go through Write and Fill, which skip
 * parts that a template doesn't bring.
 */
namespace Teka.Characters;

/// <summary>The heroine's figure and her life. She is one puppet that takes its poses; a template may also bring an object for a pose.</summary>
class PlayerCharacterView : CharacterView
{
    static readonly Colour calm = Colour.White, damageColor = new(1, 235 / 255f, 4 / 255f), randomColor = new(0, 1, 1), deadColor = new(1, 0, 0);

    /// <summary>Which pose of the puppet shows a pose of the game.</summary>
    static readonly Dictionary<ECharacterPose, string> figurePoses = new()
    {
        [ECharacterPose.Idle] = "idle",
        [ECharacterPose.Attack_Begin] = "run",
        [ECharacterPose.Attack_End] = "run",
        [ECharacterPose.Attack_Blunt] = "attack",
        [ECharacterPose.Attack_Slash] = "attack",
        [ECharacterPose.Attack_Pierce] = "attack",
        [ECharacterPose.Attack_Magic] = "cast",
        [ECharacterPose.Skill] = "cast",
        [ECharacterPose.Power] = "cast",
        [ECharacterPose.Block] = "guard",
        [ECharacterPose.Damage_Guard] = "guard",
        [ECharacterPose.Damage] = "hurt",
        [ECharacterPose.Victory] = "win",
        [ECharacterPose.Defeat] = "down",
        [ECharacterPose.TurnStart] = "idle",
    };

    [Authored] Puppet? figure;
    [Authored] Label? maxHp;
    [Authored] Label? hp;
    [Authored] Label? hpPreview;
    [Authored] Slider? hpBar;
    [Authored] Slider? damagePreview;
    [Authored] SceneObject? permanents;
    [Authored] CanvasGroup? canvasGroup;

    /// <summary>How long she stays at each target of an attack.</summary>
    [Authored] public float AttackDelay { get; set; } = 0.3f;

    /// <summary>
    /// Turns an object that no longer exists into a plain null, so callers need only a null check.
    /// </summary>
    public SceneObject? Permanents => permanents.Exists() ? permanents : null;
    public ECharacterPose ActivePose { get; private set; } = ECharacterPose.Idle;

    public void SetPose(ECharacterPose pose)
    {
        if (pose == ECharacterPose.None)
            return;
        // Recorded before the figure is checked, so ActivePose is right even when there is no
        // puppet to show it.
        ActivePose = pose;
        if (!figure.Exists())
            return;
        // The lookup throws for a pose without an entry, so a new pose of the enum needs one in
        // the table.
        string name = figurePoses[pose];
        // A puppet that lacks the mapped pose stands idle instead.
        figure.Take(figure.HasPose(name) ? name : "idle");
        // Adds movement on top of the pose. Attack_Magic is left out, so a spell is cast on the
        // spot.
        switch (pose)
        {
            case ECharacterPose.Attack_Blunt or ECharacterPose.Attack_Slash or ECharacterPose.Attack_Pierce:
                figure.Lunge();
                break;
            case ECharacterPose.Damage or ECharacterPose.Damage_Guard:
                figure.Recoil();
                break;
        }
    }

    /// <summary>Shows the HP that would be left after the damage.</summary>
    public void SetHp(VitalStat? vital, int damage, bool isRandomDamage)
    {
        if (vital == null)
            return;
        int current = vital.CurrentValue, maximum = vital.MaxValue;
        // Damage equal to the current life is deadly: 20 damage against 20 HP does not survive.
        bool survives = damage < current;
        // The order decides: random damage keeps its own colour even when it could kill, then
        // comes death, then no damage, then a plain wound.
        Colour preview = isRandomDamage ? randomColor : !survives ? deadColor : damage < 1 ? calm : damageColor;
        Write(maxHp, $"/{Math.Max(0, maximum)}", survives ? calm : preview);
        Write(hp, Math.Max(0, current).ToString(), survives ? calm : preview);
        // With 20 of 50 HP and 5 damage this reads 15 in the damage colour, while the labels above
        // stay calm. Overkill is shown as 0.
        Write(hpPreview, Math.Max(0, current - damage).ToString(), damage < 1 ? calm : preview);
        Fill(hpBar, current, maximum);
        damagePreview.Turn(true);
        // Measured against the life she has left, not the maximum: 5 damage at 20 HP fills a
        // quarter of this bar, while the HP bar stands at 20 of 50, or 0.4.
        Fill(damagePreview, damage, current);
        PlayerHUD.RefreshAvatar();
    }

    public void SetCurrentHp(VitalStat? vital)
    {
        if (vital == null)
            return;
        Write(hp, vital.CurrentValue.ToString(), vital.CurrentValue >= 1 ? new Colour(0, 1, 0) : deadColor);
        Fill(hpBar, vital.CurrentValue, vital.MaxValue);
    }

    public void ResetCanvas()
    {
        if (!canvasGroup.Exists())
            return;
        canvasGroup.Object.LocalPosition = default;
        canvasGroup.Alpha = 1;
    }

    static void Write(Label? label, string text, Colour colour)
    {
        if (!label.Exists())
            return;
        label.Text = text;
        label.Tint = colour;
    }

    static void Fill(Slider? bar, int part, int whole)
    {
        // The cast keeps the fraction, which integer division would drop. A whole of zero or less
        // gives an empty bar instead of a division by zero, and the clamp holds overkill at 1.
        if (bar.Exists())
            bar.Value = whole > 0 ? Math.Clamp((float)part / whole, 0, 1) : 0;
    }
}
