namespace Teka.GameCycle;

/// <summary>A stretch of play with a beginning, an end and a log of what happened in it.</summary>
interface IGameSection
{
    LogBook GetLog();
    int GetIndex();
    /// <summary>How many sections of this kind there have been.</summary>
    int GetTotalCount();
    IEnumerator<Wait> ResolveStart();
    IEnumerator<Wait> ResolveEnd();
}

interface IGameSection<T> : IGameSection where T : class
{
    /// <summary>Whether the other section counts as one of the same row of sections.</summary>
    bool IsLocal(T? section);
    T? Clone();
}

class GameSectionModel(string? id, string? name) : EntityModel(id, name);

class GameSectionView : EntityView;

/// <summary>A section on the way through the dungeon: the dungeon, a floor, an encounter.</summary>
abstract class GameSection : BaseEntity, IGameSection
{
    LogBook? log;

    static GameSection() => RunScope.OnReset(() => CurrentSection = null);

    protected GameSection(GameSectionModel? model = null, GameSectionView? view = null, LogBook? log = null) : base(model, view) => this.log = log;

    /// <summary>The section of any kind that was made current last.</summary>
    public static GameSection? CurrentSection { get; set; }
    protected int Index { get; set; }

    public virtual LogBook GetLog() => log ??= new();

    public virtual int GetIndex() => Index;

    public virtual int GetTotalCount() => 0;

    public virtual void SetAsCurrent() { }

    public virtual bool IsLocal<T>(T? section) where T : GameSection => section?.GetType() == GetType();

    public virtual IEnumerator<Wait> ResolveStart() { yield break; }

    public virtual IEnumerator<Wait> Start() { yield break; }

    /// <summary>Goes on where the saved run was left.</summary>
    public virtual IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class { yield break; }

    public virtual IEnumerator<Wait> ResolveEnd() { yield break; }

    public virtual IEnumerator<Wait> End() { yield break; }

    public virtual IEnumerator<Wait> Repeat() { yield break; }
}
