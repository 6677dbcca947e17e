namespace Teka;

/// <summary>Sits on the heroine's part of a cut-in. Animation clips call all of it by name.</summary>
class CutInHero : Component
{
    public void PlayFaceImpact() => Play("FX_FaceImpact_");
    public void PlayAfterImage() => Play("FX_Afterimage_");
    public void PlayFrontImpact() => Play("FX_Impact_front_");
    public void PlayEyeVfx() => Play("FX_CutIn_Eye_");
    public void PlayVFX(Template template) => GameTick.RunCoroutine(VFX.PlayAt(template, Object, default));
    public void PlaySFX(Sound clip) => SFX.Play(clip);
    public void PlayeGameSFX(ESFX sound) => SFX.Play(sound);

    void Play(string effect) => GameTick.RunCoroutine(VFX.PlayAt(effect + UtilEnum.NameOf(Player.Hero?.HeroType ?? EHero.Avrel), Object, default));
}
