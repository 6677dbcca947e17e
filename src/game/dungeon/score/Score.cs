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
    public int Ticks => 0;
    public int TotalPoints => 0;
    public EScoreCategory ScoreCategory => Model?.ScoreCategory ?? EScoreCategory.None;
    public int Order => Model?.Order ?? 0;
    public int MaxPoints => Model?.MaxPoints ?? 0;
    public string Details => "";
    /// <summary>How often, as the result screen shows it.</summary>
    public int MetaTicks => Ticks;
    /// <summary>For how many points each time.</summary>
    public float MetaWeight => 0;

    public void Clear() { }
    public void Load(ScoreData? scoreData) { }
    public override void RefreshView() { }
    public abstract void Enable();
    public abstract void Disable();
}

class Score<T>(ScoreModel? model) : Score(model) where T : GameplayEvent
{
    public override void Enable() { }
    public override void Disable() { }
}

class ScoreView : EntityView;
