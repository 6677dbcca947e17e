/*
 * Gives game code one set of calls to drive a fighter's picture, HUD, block, speech and target
 * marks. The scene object getters turn a missing part into null or into a fallback, so callers
 * need only test for null. The HUD is hidden through the alpha of its canvas group, while block,
 * speech and marks are switched on and off.
 */
namespace Teka.Characters;

/// <summary>The figure of a fighter with its HUD and its target marks.</summary>
class CharacterView : EntityView
{
    [Authored] protected Image? artwork;
    [Authored] protected SceneObject? mainHUD;
    [Authored] CanvasGroup? hudCanvas;
    [Authored] SceneObject? block;
    [Authored] Image? blockIcon;
    [Authored] Label? blockText;
    [Authored] Label? speech;
    [Authored] Image? targetSelect;
    [Authored] Image? targetRandom;
    [Authored] Image? targetAoE;
    [Authored] SceneObject? parameters;
    [Authored] SceneObject? centre;

    /// <summary>
    /// Falls back on the view's own Rect when there is no artwork; Centre and TargetCenter fall
    /// back on this in turn.
    /// </summary>
    public SceneObject? ArtTransform => Of(artwork) ?? Rect;
    /// <summary>The middle of the figure: numbers and effects fly off there.</summary>
    public SceneObject? Centre => centre.Exists() ? centre : ArtTransform;
    public SceneObject? TargetCenter => Of(targetSelect) ?? ArtTransform;
    public SceneObject? HudTransform => mainHUD.Exists() ? mainHUD : null;
    public SceneObject? SpeechTransform => Of(speech);
    public SceneObject? TargetSelectTransform => Of(targetSelect);
    public SceneObject? TargetRandomTransform => Of(targetRandom);
    public SceneObject? TargetAoETransform => Of(targetAoE);
    public SceneObject? Parameters => parameters.Exists() ? parameters : null;
    public SceneObject? Block => block.Exists() ? block : null;
    public SceneObject? BlockTransform => Of(blockIcon);
    public Image? BlockIcon => blockIcon;
    /// <summary>
    /// Settled on first use: the authored group, else the one on mainHUD, else a new one added
    /// there. Without mainHUD it stays null, and the next call looks again.
    /// </summary>
    public CanvasGroup? HUDCanvas => hudCanvas ??= mainHUD.Exists() ? mainHUD.Get<CanvasGroup>() ?? mainHUD.Add<CanvasGroup>() : null;

    public void ShowHUD()
    {
        SetHudAlpha(1);
        // HideHUD only lowers the alpha, but mainHUD itself may be off too, so showing has to undo
        // both.
        mainHUD.Turn(true);
    }

    public void HideHUD() => SetHudAlpha(0);

    /// <summary>
    /// The alpha counts as well, because a HUD hidden by HideHUD is still an active object.
    /// </summary>
    public bool IsActiveHUD() => mainHUD.Exists() && mainHUD.IsActive && HUDCanvas is not { Alpha: <= 0 };

    public void ShowBlock() => block.Turn(true);

    public void HideBlock() => block.Turn(false);

    public void SetBlock(int block) => blockText.Write(block.ToString());

    public void ChangeBlockIcon(Sprite? icon) => blockIcon.Picture(icon);

    public void SetArtwork(Sprite? sprite) => artwork.Picture(sprite);

    public void ColorizeArtwork(Colour color) => artwork.Tint(color);

    public void ShowSpeech(string words)
    {
        speech.Write(words);
        TurnSpeech(true);
    }

    public void HideSpeech()
    {
        speech.Write("");
        TurnSpeech(false);
    }

    public void ShowSelectTarget() => ShowMark(targetSelect, EDamageVFX.Target_Select);

    public void ShowRandomTarget() => ShowMark(targetRandom, EDamageVFX.Target_Random);

    public void ShowAoeTarget() => ShowMark(targetAoE, EDamageVFX.Target_AoE);

    public void HideSelectTarget() => targetSelect.Turn(false);

    public void HideRandomTarget() => targetRandom.Turn(false);

    public void HideAoeTarget() => targetAoE.Turn(false);

    public void ColorizeSelectTarget(Colour color) => targetSelect.Tint(color);

    static SceneObject? Of(Component? part) => part.Exists() ? part.Object : null;

    static void ShowMark(Image? mark, EDamageVFX effect)
    {
        // A view without this mark plays no effect either, since the effect is played on the
        // mark's object.
        if (!mark.Exists())
            return;
        mark.Turn(true);
        VFX.PlayDamage(effect, mark.Object, 0);
    }

    void SetHudAlpha(float alpha)
    {
        if (HUDCanvas is { } canvas && canvas.Exists())
            canvas.Alpha = alpha;
    }

    void TurnSpeech(bool on)
    {
        // The parent is switched along with the label, so whatever else hangs under it comes and
        // goes with the words.
        Of(speech)?.Parent.Turn(on);
        speech.Turn(on);
    }
}
