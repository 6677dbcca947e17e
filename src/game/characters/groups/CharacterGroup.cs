namespace Teka.Characters;

class CharacterGroupModel(string id, string name, List<CharacterModel>? characters) : EntityGroupModel(id, name, DefaultCapacity)
{
    public const int DefaultCapacity = 5;

    public List<CharacterModel> Characters { get; } = characters ?? [];
}

/// <summary>Fighters side by side, each in a slot of the screen.</summary>
abstract class CharacterGroup<M, U> : TargetableGroup<ICharacter, M, U> where M : CharacterGroupModel where U : CharacterGroupView
{
    protected CharacterGroup(M? model) : base(model, null) { }

    protected CharacterGroup(M? model, U? view) : base(model, view, null) { }

    /// <summary>Makes the fighters that the model lists.</summary>
    protected void Init(M? model) { }

    public override void ShowView(SceneObject? parent = null) { }

    protected override void OnAdd(ICharacter character) { }

    public override void Remove(ICharacter character) { }

    /// <summary>Takes the fighter off the screen; it stays a member.</summary>
    public void FreeCharacterSlot(ICharacter? character) { }
}

class CharacterGroupView : EntityGroupView
{
    public void Add(ICharacter character) { }

    public void RemoveCharacterView(CharacterView? characterView) { }

    public int CountFreeSlots() => 0;

    public bool HasFreeSlot() => CountFreeSlots() > 0;

    public List<EntitySlot> GetFreeSlots() => [];
}
