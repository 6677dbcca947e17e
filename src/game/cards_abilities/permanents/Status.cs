/*
 * Defines statuses: the model fixes type, intensity and way of fading, and Status adds the live
 * values on top of the stacks it inherits. A BaseStatusFade is started and stopped for a given
 * status, and OnFadeTick is the status's entry for the event.
 */
namespace Teka.Abilities;

class StatusModel(string id, string name, string description, EStatusType statusType, EEffectAffinity affinity, float intensity, Sprite? artwork, List<AbilityModel>? abilities, BaseStatusFade? statusFade)
    : PermanentModel(id, name, description, affinity, artwork, abilities)
{
    /// <summary>
    /// Never null: without an argument the status fades on EarlyTurnStartEvent. The object belongs
    /// to the model, so statuses built from the same model share it, which is why Start and Stop
    /// are told which status is meant.
    /// </summary>
    public BaseStatusFade StatusFade { get; } = statusFade ?? new StatusFade<EarlyTurnStartEvent>();
    public EStatusType StatusType { get; } = statusType;
    public float Intensity { get; } = intensity;
}

/// <summary>Lies on a character and fades stack by stack.</summary>
class Status(StatusModel? model, int stacks) : Permanent<StatusModel, StatusView>(model, stacks)
{
    /// <summary>
    /// The cast drops the fraction, so 2.9 in the model becomes 2; without a model it is 0.
    /// </summary>
    public CharacterStat Intensity { get; set; } = new("Intensity", EStat.Intensity, (int)(model?.Intensity ?? 0));
    /// <summary>
    /// Worked out once at construction from the model's raw description; false without a model.
    /// </summary>
    public bool IsMergeIntensity { get; set; } = model?.Description.Contains(RichText.IntensityMergeTag) ?? false;
    public EStatusType StatusType => Model?.StatusType ?? EStatusType.None;

    public static void MergeIntensity(Status? a, Status? b) { }

    /// <summary>Keeps the next fades from taking a stack.</summary>
    public void Retain(int retains) { }
    public void SetRetains(int retains) { }
    public IEnumerator<Wait> Intensify(BaseModifier modifier, BaseDuration? duration) { yield break; }
    /// <summary>
    /// Takes the base class GameplayEvent, so it fits whichever event class a StatusFade is built
    /// for.
    /// </summary>
    public void OnFadeTick(GameplayEvent gameEvent) { }
    /// <summary>Lets the abilities of entering play fire once more.</summary>
    public void ReEnterPlay() { }
    public override void Dispose(bool isTriggerable) { }
    public override void SetStacks(int stacks) { }
    public override void ShowView(SceneObject? parent = null) { }
    public override void RefreshView() { }
    protected override void OnTrashView() { }
}

/// <summary>What makes the statuses of a kind fade.</summary>
abstract class BaseStatusFade
{
    public abstract void Start(Status? status);
    public abstract void Stop(Status? status);
}

class StatusFade<T> : BaseStatusFade where T : GameplayEvent
{
    public override void Start(Status? status) { }
    public override void Stop(Status? status) { }
}
