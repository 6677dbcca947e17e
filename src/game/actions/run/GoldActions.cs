/*
 * Gains or loses gold as the hero, raising negative amounts to 0, so that -5 moves nothing and a
 * loss cannot turn into a gain.
 */
namespace Teka.ActionSystem;

class GainGold(int amount) : GameAction(Player.Hero, Math.Max(0, amount), 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}

class LoseGold(int amount) : GameAction(Player.Hero, Math.Max(0, amount), 1), ICrossCombatAction
{
    protected override IEnumerator<Wait> DoResolve() { yield break; }
}
