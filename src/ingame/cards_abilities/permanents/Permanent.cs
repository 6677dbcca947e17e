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
    public static string NameWithStacks(IPermanent permanent) => $"{permanent.GetName()} <color=accent>{permanent.GetStacks()?.CurrentValue}</color>";

    /// <summary>Joins B into A when both are the same; answers whether they are.</summary>
    public static bool Merge<T>(IPermanent? a, IPermanent? b) where T : class, IPermanent
    {
        if (a == null || b == null || a.GetType() != typeof(T) || b.GetType() != typeof(T))
            return false;
        a.IncreaseStacks(b.GetStacks()?.CurrentValue ?? 0);
        a.RefreshView();
        b.Dispose(false);
        Status.MergeIntensity(a as Status, b as Status);
        return true;
    }
}

/// <summary>The stacks count by their current value; their value is what it started with.</summary>
// The stacks are there before the base is built: its text may name them.
abstract class Permanent<TModel, TView>(TModel? model, int stacks, TView? view = null) : DetailedContainer<TModel, TView>(model, view), IPermanent
    where TModel : PermanentModel where TView : PermanentView
{
    bool isInPlay;

    public VariableStat Stacks { get; } = new("Stacks", EStat.Stacks, stacks);

    protected bool IsDisposed { get; private set; }
    protected int CurrentStacks => Stacks.CurrentValue;
    /// <summary>The word for its kind.</summary>
    protected virtual string Category => GetAffinity() switch { EEffectAffinity.Debuff => "デバフ", EEffectAffinity.Buff => "バフ", _ => "???" };
    protected virtual string StacksColour => GetAffinity() == EEffectAffinity.Buff ? "red" : "#00FFFF";

    public virtual void EnterPlay(IAbilityUser owner)
    {
        isInPlay = true;
        Listen<CombatResultsEvent>(OnCombatResults);
        SetUser(owner);
        // What it did to the stats when it came was saved with them.
        if (GameSave.IsLoading())
            TriggerLoadableAbilities(ETriggerCategory.OnEnterPlay);
        else
            TriggerAbilities(ETriggerCategory.OnEnterPlay);
        Raise(new RefreshStatEvent(Stacks));
    }

    public virtual void Dispose(bool isTriggerable)
    {
        if (!IsDisposed)
        {
            IsDisposed = true;
            StopListening<CombatResultsEvent>(OnCombatResults);
            DisableAbilities();
            // What never came into play has no end to speak of.
            OnDispose(isTriggerable && isInPlay ? GetUser() as ICharacter : null);
            foreach (Card card in Hand.CardsInView.ToArray())
                card.RefreshView();
        }
        TrashView();
    }

    public EEffectAffinity GetAffinity() => Model?.Affinity ?? EEffectAffinity.None;
    public VariableStat GetStacks() => Stacks;
    public void IncreaseStacks(int stacks) => SetStacks(CurrentStacks + stacks);
    public void DecreaseStacks(int stacks) => SetStacks(CurrentStacks - stacks);

    public virtual void SetStacks(int stacks)
    {
        Stacks.CurrentValue = stacks;
        RefreshStacks();
    }

    public IEnumerator<Wait> TriggerPopup()
    {
        SceneObject? root = GetUser()?.GetPopupCenter() ?? AttachedView?.Object;
        Popup? popup = Popup.ItemPopup(GetArtwork(), root);
        while (Popup.IsInQueue(popup, root))
            yield return default;
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        AttachedView?.HideDetails();
    }

    public override void RefreshView()
    {
        RefreshStacks();
        AttachedView?.SetCategory(Category);
        base.RefreshView();
    }

    public override void OnTap(TapEvent tap) { }

    public override void OnLongPress(PointerDownEvent? press)
    {
        if (ToggleDetails(left: GetUser() is AiCharacter))
            AttachedView?.SetDescription(GetDescriptionDisplay());
    }

    /// <summary>Runs once, at its end.</summary>
    /// <param name="announcedTo">The character that loses it; none where nobody is to hear of it.</param>
    protected abstract void OnDispose(ICharacter? announcedTo);

    void RefreshStacks()
    {
        if (AttachedView is not { } view)
            return;
        if (CurrentStacks > 0)
        {
            view.ChangeStacks(CurrentStacks, StacksColour);
            view.ShowStacks();
        }
        else
        {
            view.HideStacks();
        }
    }

    void OnCombatResults(CombatResultsEvent results) => Dispose(true);
}
