namespace Teka.Pickups;

/// <summary>What can be had in a run, and the frames that say how rare it is.</summary>
static class Pickup
{
    static readonly AssetTable<ERarity, Sprite> frames = new("icon_frame/")
    {
        { "icon_frame_C", ERarity.Common },
        { "icon_frame_R", ERarity.Rare },
        { "icon_frame_SR", ERarity.SuperRare },
        { "icon_frame_SSR", ERarity.SSR },
    };

    /// <summary>What was taken or paid for and still flies to the player.</summary>
    static readonly List<IPickable> arriving = [];

    static Pickup() => RunScope.OnReset(arriving.Clear);

    public static bool IsAnyArriving => arriving.Count > 0;

    public static void PreloadRarityFrames() => frames.Load();

    public static Sprite? GetFrameSprite(ERarity rarity) => frames.Load().GetValueOrDefault(rarity > ERarity.Common ? rarity : ERarity.Common);

    /// <summary>Every model of the kind that is unlocked, matches and is no talisman that the player owns.</summary>
    public static List<T> GetObtainableList<T>(BaseMatch? match) where T : PickupModel
        => DatabaseManager.GetAll<T>().FindAll(model => model.IsUnlocked() && match.IsMatchOrEmpty(model) && !PlayerInventory.HasRelic(model as RelicModel));

    public static T? GetObtainable<T>(BaseMatch? match) where T : PickupModel => GetObtainableList<T>(match).GetRandom();

    /// <summary>From now on the item has its place at the player's.</summary>
    public static void Reserve(IPickable item)
    {
        if (!arriving.Contains(item))
            arriving.Add(item);
    }

    /// <summary>Items of the kind that are on their way, apart from the one that asks.</summary>
    public static int CountArriving<T>(T asking) where T : class, IPickable => arriving.Count(item => item is T && item != asking);

    /// <summary>Another one of the same model is on its way.</summary>
    public static bool IsTwinArriving(IPickable asking) => arriving.Exists(item => item != asking && item.GetModel() == asking.GetModel());

    /// <summary>Answers whether it was still on its way.</summary>
    public static bool EndArrival(IPickable item) => arriving.Remove(item);
}

abstract class Pickup<TModel, TView> : AbilityContainer<TModel, TView>, IPickable, IReplaceable, IReplicable where TModel : PickupModel where TView : AbilityContainerView
{
    protected Pickup(TModel? model) : base(model) { }
    protected Pickup(TModel? model, TView? view) : base(model, view) { }

    public BaseMatch? UnlockCondition => Model?.UnlockCondition;
    /// <summary>The window in which it is offered for a choice.</summary>
    protected IPickupSelectWindow? SelectionWindow { get; private set; }

    public ERarity GetRarity() => Model?.Rarity ?? ERarity.None;
    public int GetPrice() => Model?.Price ?? 0;
    public virtual string GetFlavour() => Model?.Flavour ?? "";
    public void SetSelectionWindow(IPickupSelectWindow? selectionWindow) => SelectionWindow = selectionWindow;
    /// <summary>The heroine, unless somebody else was named.</summary>
    public override IAbilityUser? GetUser() => base.GetUser() ?? Player.Hero;

    public EZone GetPreviousZone() => PreviousZone;
    public EZone GetCurrentZone() => CurrentZone;
    public void SetCurrentZone(EZone zone) => CurrentZone = zone;
    public SceneObject? GetVfxCenterTransform() => AttachedView?.VfxCenter;
    public SceneObject? GetArtTransform() => AttachedView?.ArtTransform;
    public SceneObject? GetPopupCenter() => AttachedView?.ArtTransform;

    public abstract string GetPickupType();
    public abstract SceneObject? GetPickupGoal();
    public abstract bool CanObtain();
    /// <summary>Puts it into the player's hands.</summary>
    protected abstract bool EndObtain();
    protected abstract void Dispose();
    public abstract void Replace(string id);
    public abstract void Replace(ERarity rarity, IntRange upgradeRange);

    /// <param name="relativeLevel">Something as rare as this is; the level counts for nothing then.</param>
    public void Replace(int level, bool relativeLevel)
    {
        int rarity = relativeLevel ? (int)GetRarity() : level;
        Replace((ERarity)Math.Clamp(rarity, (int)ERarity.Common, (int)ERarity.SSR), new IntRange(0, 0));
    }

    public abstract IEnumerator<Wait> Replicate(int replications);

    public virtual IEnumerator<Wait> StartObtain()
    {
        if (!CanObtain())
        {
            Pickup.EndArrival(this);
            yield break;
        }
        Pickup.Reserve(this);
        if (!IsHiddenView())
            yield return Wait.For(CardVFX.ObtainTrail(this));
        if (Pickup.EndArrival(this))
            ObtainImmediate();
        yield return GameTick.wait1Second;
    }

    public virtual void ObtainImmediate()
    {
        if (!CanObtain())
            return;
        SetUser(Player.Hero);
        EndObtain();
        if (GameSave.IsLoading())
            TriggerLoadableAbilities(ETriggerCategory.OnObtain);
        else
            TriggerAbilities(ETriggerCategory.OnObtain);
    }

    public IEnumerator<Wait> WaitForDispose()
    {
        DisableAbilities();
        Dispose();
        TriggerAbilities(ETriggerCategory.OnDispose);
        yield return default;
        yield return GameTick.wait150ms;
    }

    public virtual void PreviewSelfTarget() { }
    public virtual void PreviewSelected() { }
    public virtual void PreviewAoeTarget() { }
    public virtual void PreviewRandomTarget() { }
    public virtual void UnpreviewSelect() { }
    public virtual void UnpreviewRandomTarget() { }
    public virtual void PreviewSelectable() { }
    public virtual void PreviewUnselectable() { }
    public virtual void ClearPreview() { }
}

class PickupView : AbilityContainerView
{
    /// <summary>Shown while a choice has fallen on it.</summary>
    [Authored] protected Image? TargetFrame { get; set; }

    public void ShowTargetFrame() => TargetFrame.Turn(true);
    public void HideTargetFrame() => TargetFrame.Turn(false);
}
