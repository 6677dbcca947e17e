namespace Teka.Abilities;

class PermanentModel(string id, string name, string description, EEffectAffinity affinity, Sprite? artwork, List<AbilityModel>? abilities)
    : AbilityContainerModel(id, name, description, artwork, abilities)
{
    public EEffectAffinity Affinity { get; } = affinity;
}

/// <summary>A status or a power that lies on a character.</summary>
interface IPermanent : IPassiveAbilityContainer, IClickableEntity
{
    void EnterPlay(IAbilityUser owner);
    /// <param name="isTriggerable">Its end is announced as a removal.</param>
    void Dispose(bool isTriggerable);
    bool IsDetailedView();
    EEffectAffinity GetAffinity();
    VariableStat? GetStacks();
    void IncreaseStacks(int stacks);
    void DecreaseStacks(int stacks);
    void SetStacks(int stacks);
}

static class Permanent
{
    /// <summary>Joins B into A when both are the same; answers whether they are.</summary>
    public static bool Merge<T>(IPermanent? a, IPermanent? b) where T : class, IPermanent => false;
}

abstract class Permanent<TModel, TView> : AbilityContainer<TModel, TView>, IPermanent where TModel : PermanentModel where TView : PermanentView
{
    protected Permanent(TModel? model, int stacks) : base(model) => Stacks = new("Stacks", EStat.Stacks, stacks);
    protected Permanent(TModel? model, int stacks, TView? view) : base(model, view) => Stacks = new("Stacks", EStat.Stacks, stacks);

    /// <summary>Counted by its current value; its value is what it started with.</summary>
    public VariableStat Stacks { get; }

    public void EnterPlay(IAbilityUser owner) { }
    public virtual void Dispose(bool isTriggerable) { }
    public bool IsDetailedView() => false;
    public EEffectAffinity GetAffinity() => Model?.Affinity ?? EEffectAffinity.None;
    public VariableStat GetStacks() => Stacks;
    public void IncreaseStacks(int stacks) { }
    public void DecreaseStacks(int stacks) { }
    public virtual void SetStacks(int stacks) { }
    public IEnumerator<Wait> TriggerPopup() { yield break; }
    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    public override void OnTap(TapEvent tap) { }
    public override void OnLongPress(PointerDownEvent? press) { }
}
