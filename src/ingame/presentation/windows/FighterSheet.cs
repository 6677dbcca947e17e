namespace Teka.UI;

/// <summary>The numbers of a fighter, in the window about her or him. Each is written where the template has a place for it.</summary>
class FighterSheet : Component
{
    [Authored] Label? life, block, strength, agility, energy, draws, deckSize, purse;

    public void Show(ICharacter? fighter)
    {
        life.Write($"{fighter?.GetHP()}".Trim());
        block.Write($"{fighter?.GetBlock()?.CurrentValue ?? 0}");
        strength.Write($"{ValueOf(EStat.Strength):+0;-0;0}");
        agility.Write($"{ValueOf(EStat.Agility):+0;-0;0}");
        energy.Write($"{Player.Hero?.Energy?.MaxValue}");
        draws.Write($"{ValueOf(EStat.HandOpening)}");
        deckSize.Write($"{Player.Deck?.GetSize()}");
        purse.Write($"{PlayerInventory.Gold}");

        int ValueOf(EStat stat) => fighter?.GetStat(stat)?.Value ?? 0;
    }
}
