/*
 * Covers how an enemy flees, dies, comes back and is replaced. Escape, StartDying, DeathCleanup
 * and Revive wrap the base versions with loot, sounds, zones, alliance and the battle's turn
 * order. Replicate and Replace do not touch the battle themselves: they post Spawn and StartDying
 * actions.
 */
namespace Teka.Characters;

partial class AiCharacter
{
    public override IEnumerator<Wait> Escape()
    {
        // The loot leaves with the thief.
        StolenGold = 0;
        // Set before the first wait, so whatever runs during the animation already sees him as
        // fled.
        IsRunaway = true;
        Battle.RemoveFromLootable(this);
        yield return Wait.For(WaitForAnimation("Escape"));
        yield return Wait.For(base.Escape());
    }

    public override IEnumerator<Wait> StartDying(ITargetable? killer, int overkillDmg)
    {
        SFX.Play(Category switch
        {
            ECharacterCategory.Minion or ECharacterCategory.Normal => ESFX.EnemyKill,
            ECharacterCategory.Elite => ESFX.EliteKill,
            ECharacterCategory.Boss => ESFX.BossKill,
            _ => ESFX.None,
        });
        // SetCurrentZone copies the current zone into the previous one. Entering the Graveyard
        // twice would make the previous zone Graveyard too and lose the one he died in.
        if (GetCurrentZone() != EZone.Graveyard)
            SetCurrentZone(EZone.Graveyard);
        // Started but not waited for yet, so the check below runs while he is still dying; the
        // wait comes at the end.
        Routine? dying = GameTick.RunCoroutine(base.StartDying(killer, overkillDmg));
        // His death has been told by now: if somebody takes his place or brings him back, the fight goes on with its cards.
        if (GameState.IsOngoing(EGameState.Battling) && Battle.IsLastEnemy(this) && !ActionChain.Contains<Spawn>() && !ActionChain.Contains<Revive>())
            Battle.PutCardsAway();
        yield return Wait.For(dying);
    }

    public override void DeathCleanup()
    {
        base.DeathCleanup();
        if (GetCurrentZone() != EZone.Graveyard)
            SetCurrentZone(EZone.Graveyard);
        AttachedView?.HideHUD();
        Battle.RemoveCharacter(this);
        Turn.RemoveFromPending(this);
        ZoneManager.GetZone<CharacterZone>(EZone.Graveyard)?.Add(this);
        TrashView();
        // Comes last, when he is already out of the battle, the pending turns and the stage.
        Battle.TryResumeTurn();
    }

    public override IEnumerator<Wait> Revive(IActionUser? healer, IAbilityContainer? source, int heal, EZone returnZone, bool isRatio)
    {
        // Any zone but HeroZone becomes EnemyZone, and Alliance follows the zone. TrueAlliance
        // stays as it was.
        if (returnZone != EZone.HeroZone)
            returnZone = EZone.EnemyZone;
        Alliance = returnZone == EZone.HeroZone ? ECharacterAlliance.Player : ECharacterAlliance.Enemy;
        yield return Wait.For(base.Revive(healer, source, heal, returnZone, isRatio));
        yield return Wait.For(WaitForAnimation("Spawn"));
        // A card that was lifted while he lay there had nobody to be played on.
        Hand.InPreview?.CancelPlay();
        Battle.TryResumeRounds();
    }

    public virtual IEnumerator<Wait> Replicate(int replications)
    {
        yield return default;
        BaseAction.Post(new Spawn(Model, GetCurrentZone(), replications, Alliance));
    }

    /// <summary>
    /// An empty id picks a random model of his own category.
    /// </summary>
    public virtual void Replace(string id)
        => Replace(string.IsNullOrEmpty(id) ? DatabaseManager.FindRandom<AiCharacterModel>(new AiCharacterMatch(Category)) : DatabaseManager.Find<AiCharacterModel>(id));

    public virtual void Replace(int level, bool relativeLevel)
    {
        // A relative level is added to his own: 1 asked at level 3 looks for a model of level 4.
        // Without a level stat he counts as 0.
        if (relativeLevel)
            level += GetStat(EStat.Level)?.Value ?? 0;
        Replace(DatabaseManager.FindRandom<AiCharacterModel>(new StatMatch(EStat.Level, new MatchExpression<int>(level))));
    }

    /// <summary>Without somebody to take his place he stays.</summary>
    public void Replace(AiCharacterModel? model)
    {
        if (model == null)
            return;
        // Read before his death is posted, because dying moves him to the Graveyard and the
        // newcomer has to appear where he stood.
        EZone zone = GetCurrentZone();
        BaseAction.Post(new StartDying(this, this, 100));
        BaseAction.Post(new Spawn(model, zone, 1, Alliance));
    }
}
