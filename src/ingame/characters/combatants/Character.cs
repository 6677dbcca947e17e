namespace Teka.Characters;

/// <summary>What the heroine and the enemies have in common. Its stats, its damage, its life and its screen side have a file each.</summary>
abstract partial class Character<TModel, TView> : Entity<TModel, TView>, ICharacter where TModel : CharacterModel where TView : CharacterView
{
    EZone previousZone;
    EZone currentZone;
    int battleIndex;

    protected Character(TModel? model, TView? view = null) : base(model, view) { }

    /// <summary>The battle that was entered last.</summary>
    public Battle? Battle { get; protected set; }
    public ECharacterSize CharacterSize => Model?.CharacterSize ?? ECharacterSize.None;
    /// <summary>The details window that was opened for this character.</summary>
    protected IBaseWindow? CharacterWindow { get; set; }

    public ECharacterSize GetCharacterSize() => CharacterSize;

    public int GetBattleIndex() => battleIndex;

    public void SetBattleIndex(int battleIndex) => this.battleIndex = battleIndex;

    public EZone GetCurrentZone() => currentZone;

    public EZone GetPreviousZone() => previousZone;

    public void SetCurrentZone(EZone zone)
    {
        if (currentZone != EZone.None)
            previousZone = currentZone;
        currentZone = zone;
    }

    public bool IsInpecting() => CharacterWindow?.IsOpen() ?? false;
}
