namespace Teka;

partial class VFX
{
    public const string Bundle = "VFX", SheetPath = "ScriptableObjects/DamageVfxSheet_Default";
    const int PoolSize = 15, PoolGrowth = 5;

    /// <summary>So many are played by name at once; the oldest makes room.</summary>
    const int MostActive = 10;

    static readonly Dictionary<string, EffectPool> pools = new(StringComparer.OrdinalIgnoreCase);
    static readonly List<VFX> active = [];
    static DamageVfxSheet? damageSheet;
    static bool isPreloaded;

    static VFX() => RunScope.OnReset(UnloadAll);

    /// <summary>Those that let out particles, the oldest first.</summary>
    public static IReadOnlyList<VFX> ActiveEffects => active;

    public static DamageVfxSheet? DamageVfxSheet => damageSheet ??= ABResourceLoadFactory.Load<DamageVfxSheet>(SheetPath);

    /// <summary>Makes the pools of all effects that the run's heroine can need, so that none is made in the middle of a fight.</summary>
    public static void PreloadAll()
    {
        if (isPreloaded)
            return;
        isPreloaded = true;
        DamageVfxSheet?.Preload();
        ComboView.PreloadAtlases();
        foreach (Template template in ABResourceLoadFactory.LoadAll<Template>(Bundle))
        {
            if (template.MainType.IsAssignableTo(typeof(VFX)) && PoolOf(template) is { } pool && (pool.Owner == EHero.Any || pool.Owner == InGame.GameModel?.Hero))
                pool.Fill();
        }
    }

    public static void UnloadAll()
    {
        isPreloaded = false;
        damageSheet = null;
        ComboView.UnloadAtlases();
        foreach (EffectPool pool in pools.Values)
            pool.Clear();
        pools.Clear();
        active.Clear();
    }

    public static Template? FindVFX(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        if (pools.TryGetValue(name, out EffectPool? pool))
            return pool.Prefab;
        Template? template = ABResourceLoadFactory.Load<Template>(Bundle, name);
        PreloadVFX(template);
        return template;
    }

    /// <summary>Whether it plays with every repeat of an action.</summary>
    public static bool IsMultiEffect(Template? template) => template != null && PoolOf(template).IsMultiEffect;

    public static void PreloadVFX(Template? template)
    {
        if (template != null)
            PoolOf(template).Fill();
    }

    public static void PreloadVFX(string? name) => FindVFX(name);

    /// <summary>At each effect centre of the target in turn.</summary>
    public static IEnumerator<Wait> PlayAt(string? name, BaseTarget? target, Vector3 offset, bool overrideSorting = false, ESortingLayer layer = ESortingLayer.Default, int order = 0)
    {
        foreach (SceneObject center in target?.GetVfxCenters() ?? [])
        {
            if (center.Exists() && center.IsActive)
                yield return Wait.For(PlayAt(name, center, offset, overrideSorting, layer, order));
        }
    }

    public static IEnumerator<Wait> PlayAt(string? name, SceneObject? center, Vector3 offset, bool overrideSorting = false, ESortingLayer layer = ESortingLayer.Default, int order = 0)
        => PlayAt(name, center, offset, Vector3.One, overrideSorting, layer, order);

    public static IEnumerator<Wait> PlayAt(string? name, SceneObject? center, Vector3 offset, Vector3 scale, bool overrideSorting, ESortingLayer layer, int order)
    {
        if (string.IsNullOrEmpty(name))
            yield break;
        active.RemoveAll(static effect => effect.IsDestroyed);
        if (active.Count >= MostActive)
            active[0].Trash();
        if (FindVFX(name) is { } template)
            yield return Wait.For(PlayAt(template, center, offset, scale, overrideSorting, layer, order));
    }

    public static IEnumerator<Wait> PlayAt(Template? template, SceneObject? center, Vector3 offset, bool overrideSorting = false, ESortingLayer layer = ESortingLayer.Default, int order = 0)
        => PlayAt(template, center, offset, Vector3.One, overrideSorting, layer, order);

    /// <summary>Holds whoever waits for the effect's cooldown; it goes on by itself.</summary>
    public static IEnumerator<Wait> PlayAt(Template? template, SceneObject? center, Vector3 offset, Vector3 scale, bool overrideSorting, ESortingLayer layer, int order)
    {
        if (template == null || Fetch(template) is not { } effect)
            yield break;
        effect.PlayAt(center, offset, scale, overrideSorting, layer, order);
        yield return effect.autoCooldown ? 0 : effect.Cooldown;
    }

    /// <summary>Plays an effect that stands in its place, to its end.</summary>
    public static IEnumerator<Wait> Play(VFX? effect)
    {
        if (!effect.Exists())
            yield break;
        effect.Play();
        if (!active.Contains(effect))
            active.Add(effect);
        yield return effect.main.Exists() ? effect.main.Duration : 0;
        yield return effect.lingeringDelay;
        effect.Trash();
    }

    public static void PlayDamage(EDamageVFX kind, SceneObject? center, int index)
    {
        if (DamageVfxSheet?.Find(kind, index) is not { } template)
            return;
        bool overrides = kind != EDamageVFX.LoseHp;
        GameTick.RunCoroutine(PlayAt(template, center, default, overrides, overrides ? ESortingLayer.ActionVFX : ESortingLayer.Default, 0));
    }

    /// <summary>From this damage on a hit looks great.</summary>
    public static int GreatDamage() => DamageVfxSheet?.GreatDamage ?? 25;

    public static bool IsPlaying(VFX? effect) => effect != null && active.Contains(effect);

    public static bool IsPlayingAny() => active.Count > 0;

    /// <summary>Seconds for which an effect of that name holds whoever plays it.</summary>
    protected static float CooldownOf(string name) => FindVFX(name) is { } template ? PoolOf(template).Cooldown : 0;

    /// <summary>Lends an effect; it goes back by itself when it is trashed.</summary>
    protected static VFX? Fetch(Template template)
    {
        EffectPool pool = PoolOf(template);
        VFX? effect = pool.Fetch();
        effect?.pool = pool;
        return effect;
    }

    static EffectPool PoolOf(Template template)
    {
        if (!pools.TryGetValue(template.Name, out EffectPool? pool))
            pools.Add(template.Name, pool = new(template));
        return pool;
    }

    /// <summary>Takes any template for an effect. Begins with a single one, to see what the template says.</summary>
    sealed class EffectPool(Template template) : ObjectPool<VFX>(template, 1, PoolGrowth)
    {
        VFX? sample;

        public bool IsMultiEffect => sample?.MultiEffect == true;
        public float Cooldown => sample?.Cooldown ?? 0;
        public EHero Owner => sample?.preloadMode ?? EHero.Any;

        public void Fill() => Add(Prefab, PoolSize - GetPoolSize());

        public override void Add(Template template, int amount)
        {
            for (int i = 0; i < amount; i++)
                Add(sample = template.Make(PoolObject).Force<VFX>());
        }
    }
}
