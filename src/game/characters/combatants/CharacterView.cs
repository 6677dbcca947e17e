/*
 * Exposes the anchors of a fighter's figure and the calls that show, hide and fill its parts. The
 * anchors may be null, so check them before use. Target marks come in three kinds, select, random
 * and area, each with its own transform and its own pair of show and hide calls.
 */
namespace Teka.Characters;

/// <summary>The figure of a fighter with its HUD and its target marks.</summary>
class CharacterView : EntityView
{
    public SceneObject? ArtTransform => null;
    public SceneObject? TargetCenter => null;
    public SceneObject? HudTransform => null;
    public SceneObject? SpeechTransform => null;
    public SceneObject? TargetSelectTransform => null;
    public SceneObject? TargetRandomTransform => null;
    public SceneObject? TargetAoETransform => null;
    public SceneObject? Parameters => null;
    public SceneObject? Block => null;
    public SceneObject? BlockTransform => null;
    public Image? BlockIcon => null;
    public CanvasGroup? HUDCanvas => null;

    public void ShowHUD() { }

    public void HideHUD() { }

    public bool IsActiveHUD() => false;

    public void ShowBlock() { }

    public void HideBlock() { }

    /// <summary>
    /// Takes the amount, while visibility has its own calls in ShowBlock and HideBlock.
    /// </summary>
    public void SetBlock(int block) { }

    public void ChangeBlockIcon(Sprite? icon) { }

    public void SetArtwork(Sprite? sprite) { }

    public void ColorizeArtwork(Colour color) { }

    public void ShowSpeech(string words) { }

    public void HideSpeech() { }

    public void ShowSelectTarget() { }

    public void ShowRandomTarget() { }

    public void ShowAoeTarget() { }

    public void HideSelectTarget() { }

    public void HideRandomTarget() { }

    public void HideAoeTarget() { }

    /// <summary>
    /// Applies to the select mark, and the random and area marks have no such call.
    /// </summary>
    public void ColorizeSelectTarget(Colour color) { }
}
