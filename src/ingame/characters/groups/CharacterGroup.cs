/*
 * Keeps a side of fighters and ties each one to a slot on the screen. The constructor makes
 * fighters from the model, OnAdd gives a newcomer its battle index and a slot once a view is
 * attached, and Remove takes it out of the group and frees the slot. The view finds free slots by
 * asking each slot whether it is empty, so no separate count has to be kept in step.
 */
namespace Teka.Characters;

class CharacterGroupModel(string id, string name, List<CharacterModel>? characters) : EntityGroupModel(id, name, DefaultCapacity)
{
    public const int DefaultCapacity = 5;

    public List<CharacterModel> Characters { get; } = characters ?? [];
}

/// <summary>Fighters side by side, each in a slot of the screen. Whoever comes last is first in the list and takes the first free slot.</summary>
abstract class CharacterGroup<M, U> : TargetableGroup<ICharacter, M, U> where M : CharacterGroupModel where U : CharacterGroupView
{
    protected CharacterGroup(M? model) : this(model, null) { }

    /// <summary>
    /// Init runs before the constructor body of a derived class, which may therefore read the
    /// members already, as EnemyGroup does for its loot.
    /// </summary>
    protected CharacterGroup(M? model, U? view) : base(model, view, null) => Init(model);

    /// <summary>Makes the fighters that the model lists.</summary>
    protected void Init(M? model)
    {
        // Only AiCharacterModel entries become fighters, always on the enemy's side; null and
        // other models are passed over, and a missing model makes an empty group.
        foreach (CharacterModel member in model?.Characters ?? [])
            if (member is AiCharacterModel enemy)
                Add(new AiCharacter(enemy, ECharacterAlliance.Enemy));
    }

    public override void ShowView(SceneObject? parent = null)
    {
        base.ShowView(parent);
        ShowAll();
    }

    protected override void OnAdd(ICharacter character)
    {
        // Without a view, index, sorting and slot are left untouched.
        if (AttachedView is not { } view || character == null)
            return;
        character.SetBattleIndex(GetSize());
        character.RefreshSorting();
        view.Add(character);
    }

    public override void Remove(ICharacter character)
    {
        base.Remove(character);
        FreeCharacterSlot(character);
    }

    /// <summary>Takes the fighter off the screen; it stays a member.</summary>
    public void FreeCharacterSlot(ICharacter? character)
    {
        // The slot is looked up by the fighter's view, so this comes before HideView.
        if (character?.GetRawView() is CharacterView characterView)
            AttachedView?.RemoveCharacterView(characterView);
        character?.HideView();
    }
}

class CharacterGroupView : EntityGroupView
{
    [Authored(Name = "characterSlots")] public List<EntitySlot> CharacterSlots { get; set; } = [];

    /// <summary>
    /// When no slot is free nothing is placed and nothing is reported; HasFreeSlot tells
    /// beforehand.
    /// </summary>
    public virtual void Add(ICharacter character) => CharacterSlots.Find(slot => slot.Exists() && slot.IsEmpty())?.Set(character);

    public void RemoveCharacterView(CharacterView? characterView)
    {
        foreach (EntitySlot slot in CharacterSlots)
            if (slot.Exists() && characterView != null && slot.View == characterView)
                slot.Clear();
    }

    public int CountFreeSlots() => GetFreeSlots().Count;

    public bool HasFreeSlot() => CountFreeSlots() > 0;

    public List<EntitySlot> GetFreeSlots() => CharacterSlots.FindAll(slot => slot.Exists() && slot.IsEmpty());
}
