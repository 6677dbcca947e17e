using Teka.Abilities;

namespace Teka.TestDebug;

/// <summary>
/// Plays in the player's place, by the same taps: for soak runs and tests. Call <see cref="Act"/> once a frame.
/// It guards against what the enemies intend and strikes with the rest. Its choices come from looks' chance, so that the rules deal the same cards with it and without.
/// </summary>
partial class StandIn
{
    /// <summary>What was tapped in the window that is open: a second tap would take it back.</summary>
    readonly HashSet<IPickable> tapped = [];

    /// <summary>One thing a player could do now.</summary>
    public void Act()
    {
        if (!GameState.IsOngoing(EGameState.Battling) || Battle.IsAllowLeave)
        {
            if (InGame.isInDungeon && !ActionChain.IsBusy())
                WalkOn();
            return;
        }
        if (Window.OpenWindows.Count > 0)
        {
            ActInWindow(Window.OpenWindows[^1]);
            return;
        }
        tapped.Clear();
        if (SelectTarget.IsAnyPending())
            PickTarget(SelectTarget.Unresolved[^1]);
        else if (Playable.IsPendingConfirm())
            GameEvents.RaiseEvent(new ConfirmPlayEvent());
        else if (Turn.IsPlayAllowed() && Battle.CanEndTurn() && !Battle.IsBusyStack() && Battle.CardCleanup.Count == 0 && Hand.InPreview == null && Hand.ReturningFromPreview == null)
            PlayOrEndTurn();
    }

    /// <summary>Chooses one thing more where things are to be chosen, and agrees.</summary>
    void ActInWindow(IBaseWindow window)
    {
        if (window is IPickupSelectWindow choice)
        {
            foreach (EZone zone in (EZone[])[EZone.Hand, EZone.CombatDeck, EZone.DiscardPile, EZone.ExilePile, EZone.DungeonDeck, EZone.PotionZone])
                if (ZoneManager.GetZone(zone)?.GetEntities().OfType<IPickable>().FirstOrDefault(pickup => choice.Contains(pickup) && !tapped.Contains(pickup)) is { } pickup)
                {
                    tapped.Add(pickup);
                    GameEvents.RaiseEvent(new TargetSelectEvent(pickup));
                    break;
                }
        }
        if ((window as IEntity)?.GetModelAs<BaseWindowModel>()?.AcceptButton is { } accept)
            foreach (Action press in accept.OnClick.ToList())
                press();
        else
            window.Close();
    }

    static void PlayOrEndTurn()
    {
        Card? best = null;
        float highest = 0;
        int threat = Threat() - (Player.Hero?.GetBlock()?.CurrentValue ?? 0);
        foreach (Card card in Hand.Instance?.GetEntities() ?? [])
        {
            if (!card.IsPlayable())
                continue;
            float worth = Worth(card, threat) + Chance.Looks.Range(0f, 1f);
            if (worth > highest)
                (best, highest) = (card, worth);
        }
        if (best != null)
            best.OnTap(new TapEvent(null, null));
        else
            Battle.EndTurn();
    }

    /// <summary>What the enemies are about to do to her.</summary>
    static int Threat()
    {
        int damage = 0;
        foreach (AiCharacter enemy in Battle.GetCurrent()?.EnemyGroup.GetEnemies() ?? [])
            foreach (BaseAbility ability in enemy.Intent?.GetAbilities() ?? [])
                if (ability.Model?.Action is IDamagingAction)
                    damage += ability.ShownLevel * ability.AbilityRepetition;
        return damage;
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
