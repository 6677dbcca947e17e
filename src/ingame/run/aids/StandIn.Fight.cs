namespace Teka.TestDebug;

// It plays what is worth most for its mana, and drinks when it gets dangerous.
partial class StandIn
{
    /// <summary>Cards and potions that it has taken back in this turn, because there was nothing to choose for them.</summary>
    readonly HashSet<IPickable> refused = [];

    /// <summary>Some decks could go on for ever.</summary>
    const int LongestTurn = 40;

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
        var appraisal = new Appraisal(Player.Hero!);
        // a tap that comes too early is made again, and must not change its mind
        var whim = new Chance(mind.Seed + (ulong)(Battle.GetCount() * 10_000 + Turn.GetCount() * 100 + Hand.CardCount));
        foreach (Card card in Hand.Instance?.GetEntities() ?? [])
        {
            if (!card.IsPlayable() || refused.Contains(card))
                continue;
            float worth = appraisal.Of(card) * whim.Range(1f, 1.1f);
            if (worth > highest)
                (best, highest) = (card, worth);
        }
        if (best != null && turn?.GetLog().CountCards(ECardHistory.Played) < LongestTurn)
            best.OnTap(new TapEvent(null, null));
        else
            Battle.EndTurn();
    }

    /// <summary>Opens the belt, the potion's details, and uses it.</summary>
    bool TryDrink()
    {
        if (PlayerInventory.PotionCount == 0)
            return false;
        var appraisal = new Appraisal(Player.Hero!);
        // from a full belt it drinks in any fight, to have room for the next find
        bool isDangerous = appraisal.Threat * 2 > appraisal.Life || PlayerInventory.GetPotionSpace() == 0 && PlayerRound.CurrentCount > 1
            || Battle.GetCurrent()?.EnemyGroup.GetEnemies().Exists(enemy => enemy.Category >= ECharacterCategory.Elite) == true;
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
