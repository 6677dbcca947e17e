/*
 * Maps each kind of hit or targeting effect to its authored templates. Find and Preload both go
 * through ListOf, which gives single templates and lists the same shape. Find clamps the index, so
 * with three templates an index of 5 yields the third, and a kind without templates yields null.
 */
namespace Teka;

/// <summary>What a hit looks like, by its kind. Where there are several, the repeats of an action go through them.</summary>
class DamageVfxSheet : Sheet
{
    /// <summary>From this damage on a hit counts as a great one.</summary>
    [Authored] public int GreatDamage { get; set; } = 25;
    [Authored] public Template? LoseHP { get; set; }
    [Authored] public List<Template> DefaultDamage { get; set; } = [];
    [Authored(Name = "defaultDamage_Great")] public List<Template> DefaultDamageGreat { get; set; } = [];
    [Authored] public List<Template> BluntDamage { get; set; } = [];
    [Authored(Name = "bluntDamage_Great")] public List<Template> BluntDamageGreat { get; set; } = [];
    [Authored] public List<Template> PierceDamage { get; set; } = [];
    [Authored(Name = "pierceDamage_Great")] public List<Template> PierceDamageGreat { get; set; } = [];
    [Authored] public List<Template> SlashDamage { get; set; } = [];
    [Authored(Name = "slashDamage_Great")] public List<Template> SlashDamageGreat { get; set; } = [];
    [Authored] public List<Template> MagicDamage { get; set; } = [];
    [Authored(Name = "magicDamage_Great")] public List<Template> MagicDamageGreat { get; set; } = [];
    [Authored] public Template? TargetSelect { get; set; }
    [Authored] public Template? TargetRandom { get; set; }
    [Authored] public Template? TargetAll { get; set; }

    /// <param name="index">Beyond the last one it stays with that.</param>
    public Template? Find(EDamageVFX kind, int index) => ListOf(kind) is { Count: > 0 } list ? list[Math.Clamp(index, 0, list.Count - 1)] : null;

    public void Preload()
    {
        // Runs over the enum rather than the properties, so a new kind is preloaded only once
        // ListOf has a case for it.
        foreach (EDamageVFX kind in Enum.GetValues<EDamageVFX>())
            ListOf(kind).ForEach(VFX.PreloadVFX);
    }

    /// <summary>
    /// Hands out the authored lists themselves, so changing a result would change the sheet; only
    /// the single templates are wrapped in a fresh list. None and unlisted kinds give an empty
    /// list, which Find turns into null and Preload passes over.
    /// </summary>
    List<Template> ListOf(EDamageVFX kind) => kind switch
    {
        EDamageVFX.LoseHp => One(LoseHP),
        EDamageVFX.Default => DefaultDamage,
        EDamageVFX.Default_Great => DefaultDamageGreat,
        EDamageVFX.Pierce => PierceDamage,
        EDamageVFX.Pierce_Great => PierceDamageGreat,
        EDamageVFX.Blunt => BluntDamage,
        EDamageVFX.Blunt_Great => BluntDamageGreat,
        EDamageVFX.Slash => SlashDamage,
        EDamageVFX.Slash_Great => SlashDamageGreat,
        EDamageVFX.Magic => MagicDamage,
        EDamageVFX.Magic_Great => MagicDamageGreat,
        EDamageVFX.Target_Select => One(TargetSelect),
        EDamageVFX.Target_Random => One(TargetRandom),
        EDamageVFX.Target_AoE => One(TargetAll),
        _ => [],
    };

    /// <summary>
    /// An unset template becomes an empty list, not a list holding null, so Find's count check
    /// covers it and Preload hands no null on.
    /// </summary>
    static List<Template> One(Template? template) => template == null ? [] : [template];
}
