/*
 * Gives a random event its screen, which has two faces: a roulette with a spin button, and an
 * episode with title, story text, picture and options. Happening names it as its view type.
 */
namespace Teka.Encounters;

class HappeningView : EncounterView, ISingletonView
{
    /// <summary>Steps of the roulette a second.</summary>
    public float SpinSpeed => 10;
    public SceneObject? OptionsLayout => null;

    public void SetRoulette(List<HappeningModel> list) { }
    public void ShowSpinButton() { }
    public void HideSpinButton() { }
    public void EnableSpinButton() { }
    public void DisableSpinButton() { }
    public void ShowRoulette() { }
    public void ShowEpisode() { }
    public void SetTitle(string text) { }
    public void SetStoryText(string text) { }
    public void SetSrotyArt(Sprite? sprite) { }
}
