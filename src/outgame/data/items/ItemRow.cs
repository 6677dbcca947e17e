using Newtonsoft.Json;
using Protocol;

namespace Outgame.UI.Data;

/// <summary>What all rows share that are named by a packed id. Master data fills the members with a public setter, the player's record the others.</summary>
abstract class ItemRow : IInventoryStorable
{
    public virtual int ID { get; set; }
    public string Name { get; set; } = "";
    public string Kana { get; set; } = "";
    public string Description { get; set; } = "";
    [JsonProperty("Icon")] public string? IconPath { get; set; }

    /// <summary>Read when it is asked for, so that filling a table loads no picture.</summary>
    [JsonIgnore] public Sprite? Icon => GetIcon();

    public int UniqueNumber => PackedId.FetchNumber(ID);
    public DataRarity DataRarity => PackedId.RarityOf(ID);
    public int Category => PackedId.FetchCategory(ID);
    public int Classification => PackedId.FetchClassification(ID);

    /// <summary>What kind of thing it is, as the player reads it.</summary>
    public abstract string TypeAsString { get; }

    /// <summary>How many the player holds, of things that are counted.</summary>
    public int Number { get; internal set; }

    /// <summary>Owned; for cards and potions: researched to the end.</summary>
    public bool IsUnlocked { get; internal set; }

    /// <summary>The player has had one.</summary>
    public bool PickedUp { get; internal set; }

    /// <summary>The last record that named it was the first to do so.</summary>
    public bool IsNew { get; internal set; }

    public int GetID() => ID;
    public int GetSubID() => UniqueNumber;
    public virtual int GetRarity() => (int)DataRarity;
    int IMasterData.GetType() => PackedId.FetchType(ID);
    public int GetCategory() => Category;
    public int GetClassification() => Classification;

    public virtual string GetName() => Name;
    public virtual string GetKana() => Kana;
    public virtual string GetDescription() => Description;
    public virtual Sprite? GetIcon() => ABResourceLoadFactory.Load<Sprite>(IconPath);
    public string GetTypeAsString() => TypeAsString;
    public virtual int GetNumber() => Number;
    public virtual int GetSubrarity() => 0;
    public virtual bool IsResearchable() => false;
    public virtual float GetProgress() => 0;
    public bool GetIsUnlocked() => IsUnlocked;
    public virtual bool GetIsPickedUp() => PickedUp;
    public virtual bool GetIsAbleToPickUp() => true;
    public virtual bool GetIsNew() => IsNew;

    /// <summary>The record names it: it is new if it never did before.</summary>
    internal void MarkListed() => (IsNew, PickedUp) = (!PickedUp, true);
}

/// <typeparam name="TType">What the Type field of the id tells apart in this table.</typeparam>
abstract class ItemRow<TType> : ItemRow where TType : struct, Enum
{
    public TType DataType => System.Runtime.CompilerServices.Unsafe.BitCast<int, TType>(PackedId.FetchType(ID));
}

/// <summary>A thing that the run knows too. Its type is the heroine to whom it belongs.</summary>
abstract class RunItemRow : ItemRow<Character.Type>
{
    /// <summary>Its id in the run's tables.</summary>
    public string InGameID { get; set; } = "";

    /// <summary>It is hers or everybody's.</summary>
    public bool IsFor(Character.Type heroine) => DataType == Character.Type.Any || DataType == heroine;
}

/// <summary>A thing that research takes from 0 to 100 percent.</summary>
abstract class ResearchableRow : RunItemRow
{
    public const float Complete = 100;

    public virtual float Progress { get; internal set; }

    public bool IsResearched => Progress >= Complete;

    public override bool IsResearchable() => true;
    public override float GetProgress() => Progress;
}
