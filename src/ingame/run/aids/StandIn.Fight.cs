using Teka.Abilities;

namespace Teka.TestDebug;

// It guards against what the enemies intend, strikes with the rest, and drinks when it gets dangerous.
partial class StandIn
{
    /// <summary>Cards and potions that it has taken back in this turn, because there was nothing to choose for them.</summary>
    readonly HashSet<IPickable> refused = [];

    Turn? turn;

    void Fight()
    {
        tapped.Clear();
        if (Turn.GetCurrent() != turn)
        {
            turn = Turn.GetCurrent();
            refused.Clear();
        }
        if (SelectTarget.IsAnyPending())
            PickTarget(SelectTarget.Unresolved[^1]);
        else if (Playable.IsPendingConfirm())
            GameEvents.RaiseEvent(new ConfirmPlayEvent());
        else if (Turn.IsPlayAllowed() && Battle.CanEndTurn() && !Battle.IsBusyStack() && Battle.CardCleanup.Count == 0 && Hand.InPreview == null && Hand.ReturningFromPreview == null && !TryDrink())
            PlayOrEndTurn();
    }

    void PlayOrEndTurn()
    {
        Card? best = null;
        float highest = 0;
        int threat = Threat();
        // a tap that comes too early is made again, and must not change its mind
        var whim = new Chance(mind.Seed + (ulong)(Battle.GetCount() * 10_000 + Turn.GetCount() * 100 + Hand.CardCount));
        foreach (Card card in Hand.Instance?.GetEntities() ?? [])
        {
            if (!card.IsPlayable() || refused.Contains(card))
                continue;
            float worth = Worth(card, threat) + whim.Range(0f, 1f);
            if (worth > highest)
                (best, highest) = (card, worth);
        }
        if (best != null)
            best.OnTap(new TapEvent(null, null));
        else
            Battle.EndTurn();
    }

    /// <summary>Opens the belt, the potion's details, and uses it.</summary>
    bool TryDrink()
    {
        int life = Player.Hero?.GetHP()?.CurrentValue ?? 0;
        bool isDangerous = Threat() * 2 > life || Battle.GetCurrent()?.EnemyGroup.GetEnemies().Exists(enemy => enemy.Category >= ECharacterCategory.Elite) == true;
        if (!isDangerous || PlayerInventory.GetPotions().Find(potion => potion.IsPlayable() && !refused.Contains(potion)) is not { } potion)
            return false;
        if (!PlayerInventory.IsShowingPotions())
            return Press((PlayerInventory.PotionBelt?.GetRawView() as PotionBeltView)?.ToggleTransform);
        if (Press(potion, "useButton"))
        {
            refused.Add(potion);
            return true;
        }
        return Press(potion.GetRawView()?.Object);
    }

    /// <summary>What the enemies are about to do to her, beyond her guard.</summary>
    static int Threat()
    {
        int damage = 0;
        foreach (AiCharacter enemy in Battle.GetCurrent()?.EnemyGroup.GetEnemies() ?? [])
            foreach (BaseAbility ability in enemy.Intent?.GetAbilities() ?? [])
                if (ability.Model?.Action is IDamagingAction)
                    damage += ability.ShownLevel * ability.AbilityRepetition;
        return Math.Max(0, damage - (Player.Hero?.GetBlock()?.CurrentValue ?? 0));
    }

    static float Worth(Card card, int threat)
    {
        float worth = 2;
        foreach (BaseAbility ability in card.GetAbilities())
            worth += ability.ShownLevel * ability.AbilityRepetition * ability.Model?.Action switch
            {
                IDamagingAction => 1,
                ActionSystem.Guard or GainBlock => threat > 0 ? 1.5f : 0.1f,
                _ => 0.5f,
            };
        return worth / (1 + (card.Cost?.Value ?? 0));
    }

    static void PickTarget(SelectTarget target)
    {
        ITargetable? weakest = null;
        foreach (ITargetable entity in target.GetTargetZone()?.GetSelectables(null) ?? [])
            if (target.ValidationCheck(entity) && target.SelectedTargets?.Contains(entity) != true && (weakest == null || Life(entity) < Life(weakest)))
                weakest = entity;
        if (weakest != null)
            GameEvents.RaiseEvent(new TargetSelectEvent(weakest));

        static int Life(ITargetable entity) => (entity as ICharacter)?.GetHP()?.CurrentValue ?? 0;
    }
}
