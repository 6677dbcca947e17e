namespace Teka.GameCycle;

/// <summary>A stretch of play with a beginning, an end and a log of what happened in it.</summary>
interface IGameSection : IMatchable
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

    public abstract int GetTotalCount();

    public abstract void SetAsCurrent();

    public virtual bool IsLocal<T>(T? section) where T : GameSection => section?.GetType() == GetType();

    public abstract IEnumerator<Wait> ResolveStart();

    public abstract IEnumerator<Wait> Start();

    /// <summary>Goes on where the saved run was left.</summary>
    public abstract IEnumerator<Wait> Continue<U>(GameSave? gameSave, U? sectionSave) where U : class;

    public abstract IEnumerator<Wait> ResolveEnd();

    public abstract IEnumerator<Wait> End();

    public abstract IEnumerator<Wait> Repeat();

    /// <summary>A copy with the next number and a log of its own.</summary>
    protected GameSection NewClone()
    {
        var clone = (GameSection)MemberwiseClone();
        clone.Index++;
        clone.log = null;
        return clone;
    }
}
