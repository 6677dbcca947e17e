/*
 * Turns game events into points, one object for each rule. ScoreModel holds the functions that
 * filter an event, price it and write its details; Score keeps the running counts, and Score<T>
 * listens for one event class and passes what it hears to Count. A rule counts only between Enable
 * and Disable, while Clear and Load set where its counts start. The result reads MetaTicks and
 * MetaWeight, which a Basic rule takes from its details text and the others from their counts.
 */
using System.Globalization;

namespace Teka.ScoreSystem;

enum EScoreCategory
{
    None = -1,
    Any = 0,
    Basic = 1,
    Basic_Bonus = 2,
    Technical = 3,
}

class ScoreModel(string? id, string? name, string? description, EScoreCategory scoreCategory, int order, Func<GameplayEvent, int>? scoreCalculation, int maxPoints,
    BaseMatch? baseCondition, ETriggerDispatcher dispatcherCull, Func<GameplayEvent, bool>? externalCondition, Func<string>? detailsPrinting) : EntityModel(id, name, description)
{
    public EScoreCategory ScoreCategory { get; } = scoreCategory;
    public int Order { get; } = order;
    public Func<GameplayEvent, int>? ScoreCalculation { get; } = scoreCalculation;
    /// <summary>Above 0, the most that the rule can give.</summary>
    public int MaxPoints { get; } = maxPoints;
    public BaseMatch? BaseCondition { get; } = baseCondition;
    public ETriggerDispatcher DispatcherCull { get; } = dispatcherCull;
    public Func<GameplayEvent, bool> ExternalCondition { get; } = externalCondition ?? (_ => true);
    /// <summary>Writes what the points were counted from, as "12x50".</summary>
    public Func<string>? DetailsPrinting { get; } = detailsPrinting;
}

/// <summary>A rule of the run's score: counts events and what they are worth.</summary>
abstract class Score(ScoreModel? model) : Entity<ScoreModel, ScoreView>(model)
{
    readonly EventCondition counted = new(model?.BaseCondition, model?.DispatcherCull ?? ETriggerDispatcher.Any, model?.ExternalCondition);
    int ticks, totalPoints;

    public int Ticks => Math.Max(0, ticks);
    /// <summary>
    /// Limits the reading, not the stored sum: with a maximum of 500 a sum of 650 reads as 500. A
    /// maximum of 0 or below sets no limit.
    /// </summary>
    public int TotalPoints => Math.Clamp(totalPoints, 0, MaxPoints > 0 ? MaxPoints : int.MaxValue);
    public EScoreCategory ScoreCategory => Model?.ScoreCategory ?? EScoreCategory.None;
    public int Order => Model?.Order ?? 0;
    public int MaxPoints => Model?.MaxPoints ?? 0;
    public string Details { get; private set; } = "";
    /// <summary>How often, as the result screen shows it.</summary>
    public int MetaTicks => ScoreCategory == EScoreCategory.Basic ? (int)ReadDetails(0) : Ticks;
    /// <summary>For how many points each time.</summary>
    public float MetaWeight => ScoreCategory == EScoreCategory.Basic ? ReadDetails(1) : TotalPoints / (float)Math.Max(1, Ticks);

    public void Clear()
    {
        (ticks, totalPoints) = (0, 0);
        // Written after the reset too, so a Basic rule shows its present count before its event
        // has come.
        Details = Model?.DetailsPrinting?.Invoke() ?? "";
    }

    public void Load(ScoreData? scoreData)
    {
        // Restores the two counts only; without data they stay as they are.
        if (scoreData != null)
            (ticks, totalPoints) = (scoreData.Ticks, scoreData.TotalPoints);
    }

    public override void RefreshView() { }
    public abstract void Enable();
    public abstract void Disable();

    protected void Count(GameplayEvent gameEvent)
    {
        if (Model is not { } rule || !counted.IsMet(gameEvent))
            return;
        // An event that passes the condition is a tick even when it is worth 0 points.
        ticks++;
        totalPoints += rule.ScoreCalculation?.Invoke(gameEvent) ?? 0;
        Details = rule.DetailsPrinting?.Invoke() ?? "";
    }

    /// <summary>
    /// From "12x50", index 0 gives 12 and index 1 gives 50. A missing or unreadable piece gives 0,
    /// as with empty details. The invariant culture has to match the one that writes the text, or
    /// 0.5 would be misread where the decimal sign is a comma.
    /// </summary>
    float ReadDetails(int index)
        => Details.Split('x', StringSplitOptions.RemoveEmptyEntries) is var pieces && index < pieces.Length
        && float.TryParse(pieces[index], NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0;
}

/// <summary>A rule about events of exactly that class.</summary>
class Score<T>(ScoreModel? model) : Score(model) where T : GameplayEvent
{
    /// <summary>
    /// Count takes the base event class, so one method serves each T; Disable has to name the same
    /// method to end the listening.
    /// </summary>
    public override void Enable() => Listen<T>(Count);
    public override void Disable() => StopListening<T>(Count);
}

class ScoreView : EntityView;
