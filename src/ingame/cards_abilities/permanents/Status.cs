namespace Teka.Abilities;

enum EStatusType
{
    None = 0,
    All = 1,
    Vulnerable = 2,
    Weak = 3,
}

class StatusModel(string id, string name, string description, EStatusType statusType, EEffectAffinity affinity, float intensity, Sprite? artwork, List<AbilityModel>? abilities, BaseStatusFade? statusFade)
    : PermanentModel(id, name, description, affinity, artwork, abilities)
{
    public BaseStatusFade StatusFade { get; } = statusFade ?? new StatusFade<EarlyTurnStartEvent>();
    public EStatusType StatusType { get; } = statusType;
    public float Intensity { get; } = intensity;
}

/// <summary>Lies on a character and fades stack by stack.</summary>
class Status(StatusModel? model, int stacks) : Permanent<StatusModel, StatusView>(model, stacks)
{
    readonly BaseStatusFade fade = model?.StatusFade ?? new StatusFade<EarlyTurnStartEvent>();
    int retains;
    bool isReEntering;

    public CharacterStat Intensity { get; set; } = new("Intensity", EStat.Intensity, (int)(model?.Intensity ?? 0));
    public bool IsMergeIntensity { get; set; } = model?.Description.Contains(RichText.IntensityMergeTag) ?? false;
    public EStatusType StatusType => Model?.StatusType ?? EStatusType.None;
    /// <summary>It is gone when its carrier next ends a turn.</summary>
    public bool IsInLastTurn => CurrentStacks == 1 && retains == 0 && fade is StatusFade<TurnEndEvent>;

    /// <summary>Strengthens a status by the newcomer that joins it, if its text says so.</summary>
    public static void MergeIntensity(Status? a, Status? b)
    {
        if (a is not { IsMergeIntensity: true } || b == null)
            return;
        if (a.Intensity.RawValue != 0 && b.Intensity.RawValue != 0)
            a.Intensity.OverrideRawValue(a.Intensity.RawValue + b.Intensity.RawValue);
        foreach (BaseModifier modifier in b.Intensity.GetModifiers().ToArray())
            a.Intensity.AddModifier(modifier);
        a.ReEnterPlay();
    }

    /// <summary>It fades from now on, whether it is seen or waits on another page of the character's statuses.</summary>
    public override void EnterPlay(IAbilityUser owner)
    {
        base.EnterPlay(owner);
        if (!IsDisposed)
            fade.Start(this);
    }

    /// <summary>Keeps the next fades from taking a stack.</summary>
    public void Retain(int retains) => SetRetains(this.retains + retains);

    public void SetRetains(int retains)
    {
        this.retains = Math.Max(0, retains);
        RefreshRetains();
    }

    /// <summary>Puts a stronger copy in its place, with the stacks that it started with.</summary>
    public IEnumerator<Wait> Intensify(BaseModifier modifier, BaseDuration? duration)
    {
        var copy = new Status(Model, Stacks.Value);
        copy.Intensity.AddModifier(modifier);
        (duration ?? BaseDuration.EndOfCombat).Start(modifier);
        var carrier = GetUser() as ICharacter;
        SetStacks(0);
        yield return default;
        if (carrier != null)
            yield return Wait.For(carrier.GetPermanentCollection().AddPermanent(carrier, copy, silent: true));
        yield return default;
    }

    public void OnFadeTick(GameplayEvent gameEvent)
    {
        if (gameEvent.Dispatcher != GetUser())
            return;
        if (retains > 0)
            SetRetains(retains - 1);
        else
            DecreaseStacks(1);
    }

    /// <summary>Lets the abilities of entering play fire once more.</summary>
    public void ReEnterPlay()
    {
        // What lasts as long as the stacks ends here and begins anew.
        int stacks = CurrentStacks;
        isReEntering = true;
        Stacks.CurrentValue = 0;
        Stacks.CurrentValue = stacks;
        isReEntering = false;
        if (GetUser() is { } owner)
            EnterPlay(owner);
    }

    public override void SetStacks(int stacks)
    {
        base.SetStacks(stacks);
        if (!IsDisposed && CurrentStacks < 1)
            Dispose(true);
    }

    public override void RefreshView()
    {
        base.RefreshView();
        RefreshRetains();
        if (CurrentStacks < 1 && !isReEntering)
            TrashView();
    }

    protected override void OnDispose(ICharacter? announcedTo)
    {
        fade.Stop(this);
        base.SetStacks(0);
        if (announcedTo != null)
            Raise(new RemovePermanentEvent<Status>(announcedTo, this));
    }

    void RefreshRetains()
    {
        if (AttachedView is not { } view)
            return;
        if (retains > 0)
        {
            view.ChangeRetains(retains);
            view.ShowRetains();
        }
        else
        {
            view.HideRetains();
        }
    }
}

/// <summary>What makes the statuses of a kind fade.</summary>
abstract class BaseStatusFade
{
    public abstract void Start(Status? status);
    public abstract void Stop(Status? status);
}

/// <summary>Takes a stack at every event of one class that comes from the carrier.</summary>
class StatusFade<T> : BaseStatusFade where T : GameplayEvent
{
    // The bus knows a listener by its object and its method, so starting twice counts once.
    public override void Start(Status? status)
    {
        if (status != null)
            GameEvents.AddEventListener<T>(status.OnFadeTick);
    }

    public override void Stop(Status? status)
    {
        if (status != null)
            GameEvents.RemoveEventListener<T>(status.OnFadeTick);
    }
}
