/*
 * Tells a battle's kind or its group ID, depending on the constructor; the other keeps its
 * default.
 */
namespace Teka.Encounters;

class BattleModel : EncounterModel
{
    public BattleModel(ECharacterCategory battleType) : base("Battle", "Battle") => BattleType = battleType;

    public BattleModel(string groupID) : base("Battle", "Battle") => GroupID = groupID;

    public ECharacterCategory BattleType { get; }
    public string GroupID { get; } = "";
}
