namespace Teka.CutInSystem;

enum ECutInVFX
{
    None = 0,
    Line = 1,
    Fragment = 2,
    Impact = 3,
    Flash = 4,
}

/// <summary>One cut-in. Its clip calls the effects by name.</summary>
class CutInView : EntityView
{
    [Authored(Name = "autoStretch")] public bool IsAutoStretch { get; private set; } = true;
    [Authored] Label? title;
    [Authored] Label? titleShadow;
    [Authored] Label? titleShadow2;
    [Authored] public float Duration { get; private set; } = 1;
    /// <summary>The part of its time for which the action that asked for it is held.</summary>
    [Authored(Name = "actionPause")] float actionPart = 0.75f;

    ObjectPool<CutInView>? pool;
    /// <summary>Says in whose colours the effects are.</summary>
    string vfxSuffix = "";

    public float ActionPause => Math.Max(0, Duration * actionPart);

    public void SetTitle(string? text)
    {
        title.Write(text);
        titleShadow.Write(text);
        titleShadow2.Write(text);
    }

    public void SetVfxSuffix(string? text) => vfxSuffix = text ?? "";

    public void SetPool(ObjectPool<CutInView>? pool) => this.pool = pool;

    public void Trash()
    {
        Hide();
        if (pool != null)
            pool.Return(this);
        else
            GameView.Return<CutInView>(this);
    }

    // Animation clips call the following by name.

    public void PlayCutinVFX(ECutInVFX kind) => Play(UtilEnum.NameOf(kind));
    public void PlayLines() => Play("Line");
    public void PlayFragment() => Play("Fragment");
    public void PlayImpact() => Play("Impact");
    public void PlayFlash() => Play("Flash");

    public void Play(string type) => GameTick.RunCoroutine(VFX.PlayAt($"FX_CutIn_{type}_{vfxSuffix.ToLowerInvariant()}", GetVFXTransform(), default));
}
