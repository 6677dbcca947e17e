namespace Teka.Encounters;

partial class Battle
{
    Action? heldBack;

    bool isCleanup;

    public static void FreeEnemySlot(AiCharacter? character)
    {
        if (character != null)
            GetCurrent()?.EnemyGroup.FreeCharacterSlot(character);
    }

    public static void RemoveFromLootable(AiCharacter character) => GetCurrent()?.EnemyGroup.RemoveFromLootable(character);

    public static bool IsLastEnemy(AiCharacter enemy) => GetCurrent()?.EnemyGroup.GetEntities() is [var last] && last == enemy;

    /// <summary>The last enemy is dying: nothing can be played any more.</summary>
    public static void PutCardsAway()
    {
        DisableEndTurn();
        GetCurrent()?.ClearCards();
        Hand.Dematerialize();
    }

    /// <summary>An enemy has gone and the heroine's turn goes on: it can be ended again.</summary>
    public static void TryResumeTurn()
    {
        if (!IsEmpty() && !Turn.IsSwitching && Turn.GetCurrent() is HeroTurn { IsFulfilled: false })
            EnableEndTurn();
    }

    /// <summary>The rounds stop where the last enemy falls. The step that was due is kept, in case he gets up again.</summary>
    public static bool HoldsBack(Action step)
    {
        if (IsEmpty())
            GetCurrent()?.heldBack = step;
        return IsEmpty();
    }

    public static void TryResumeRounds()
    {
        if (GetCurrent() is not { heldBack: { } step } battle || IsEmpty())
            return;
        battle.heldBack = null;
        step();
    }

    /// <summary>No enemy will be left once everybody has lost what the hits took.</summary>
    public static bool IsEmpty() => GetCurrent()?.EnemyGroup.GetEntities().Exists(static enemy => enemy.GetHpLossTarget() > 0) != true;

    public static AiCharacter? FindEnemy(int index)
    {
        List<ICharacter>? enemies = GetCurrent()?.EnemyGroup.GetEntities();
        return enemies.IsValidIndex(index) ? enemies![index] as AiCharacter : null;
    }

    public static int GetEnemyIndex(ICharacter? enemy) => enemy == null ? -1 : GetCurrent()?.EnemyGroup.GetEntities().IndexOf(enemy) ?? -1;

    /// <param name="avoidCombatEnd">Others take its place: the fight goes on even without it.</param>
    public static void RemoveCharacter(AiCharacter? character, bool avoidCombatEnd = false)
    {
        if (character == null)
            return;
        character.DisableAllSkills();
        if (GetCurrent() is not { } battle)
            return;
        battle.EnemyGroup.AddStolen(character.StolenGold);
        character.StolenGold = 0;
        if (battle.HeroGroup.Contains(character))
        {
            battle.HeroGroup.Remove(character);
            return;
        }
        if (!avoidCombatEnd && IsLastEnemy(character))
        {
            battle.isCleanup = true;
            Hand.InPreview?.CancelPlay();
            battle.ClearCards();
        }
        battle.EnemyGroup.Remove(character);
        if (avoidCombatEnd || !battle.EnemyGroup.IsEmpty())
            return;
        GameTick.RunCoroutine(ShowResults(EGameResult.PlayerWin));
        battle.Screen?.DisableEndTurn();
    }

    /// <summary>The end of the fight: what it leaves behind, and the way out.</summary>
    /// <param name="isTakenUp">From a save, which holds all that the end of the fight has set off.</param>
    public static IEnumerator<Wait> ShowResults(EGameResult battleResult, bool isTakenUp = false)
    {
        if (GetCurrent() is not { } battle)
            yield break;
        // a heroine who fell with her last enemy may still be revived
        while (battleResult == EGameResult.PlayerWin && Player.Hero?.IsDead() == true && GameState.IsOngoing(EGameState.Battling) && !GameState.IsOngoing(EGameState.EndingGame))
            yield return default;
        if (Player.Hero?.IsDead() == true || GameState.IsOngoing(EGameState.BattleResults))
            yield break;
        battle.BattleResult = battleResult;
        // it may have been won before its first round
        Starting = null;
        if (!isTakenUp)
            GameEvents.RaiseEvent(battle.EndEvent);
        Combo.EndCombo();
        yield return default;
        battle.ClearCards();
        GameState.Start(EGameState.BattleResults);
        Combo.Disable();
        Window.CloseAll();
        while (Window.IsAnyOpen() || EntityInspector.IsCardCollection())
            yield return default;
        BGM.Stop();
        battle.Animate("Idle");
        yield return GameTick.wait150ms;
        if (battleResult == EGameResult.PlayerWin)
        {
            Player.Hero?.GetViewAs<PlayerCharacterView>()?.SetPose(ECharacterPose.Victory);
            yield return Wait.For(battle.WaitForAnimation("Win"));
        }
        if (!isTakenUp)
            GameEvents.RaiseEvent(new CombatResultsEvent(battle));
        while (Window.IsAnyOpen() || ActionChain.IsBusy() || EntityInspector.IsCardCollection())
            yield return default;
        bool isLeaving = battleResult == EGameResult.PlayerEscape;
        if (battleResult == EGameResult.PlayerWin)
        {
            // who leaves before she has left the loot comes back to the victory, and finds the same
            GameSave.Checkpoint();
            isLeaving = !battle.EnemyGroup.IsLootable();
            if (!isLeaving)
                battle.DropLoot();
            GameEvents.RaiseEvent(new WinCombatEvent(Player.Hero, battle));
            while (battle.BattleLoot is { IsReady: false })
                yield return default;
        }
        DurationClock.CombatCleanup();
        if (battle.isDirty)
            battle.ClearAllExceptHero();
        IsAllowLeave = true;
        if (isLeaving)
            Leave();
    }

    /// <summary>Leaves when the player has taken everything.</summary>
    public static void TryAutoLeave(LootCollection? emptyLoot)
    {
        if (emptyLoot != null && emptyLoot == GetCurrent()?.BattleLoot)
            Leave();
    }

    public override IEnumerator<Wait> End()
    {
        while (GameState.IsOngoing(EGameState.MapPreview))
            yield return default;
        if (GameState.IsOngoing(EGameState.BattleResults))
            GameState.End(EGameState.BattleResults);
        ScreenFader.FadeOut(0.2f);
        PlayerInventory.LockPotionBelt(true);
        while (PlayerInventory.IsShowingPotions())
            yield return default;
        PlayerInventory.LockPotionBelt(false);
        yield return Wait.For(ScreenFader.WaitForFader());
        PlayerHUD.ShowHp(true);
        BGM.Play(EBGM.Floor);
        if (isDirty)
            ClearAllExceptHero();
        BattleLoot?.ClearCollection();
        ClearHero();
        yield return Wait.For(base.End());
        // the next fight has piles of its own on the same views
        foreach (BaseEntity pile in (BaseEntity[])[Hand, PlayStack, DrawPile, DiscardPile, ExilePile])
            pile.HideView();
        if (BattleResult == EGameResult.PlayerEscape)
            Cell?.Escape();
        DurationClock.CombatCleanup();
        InGame.NotePlayedCards();
        Round.ClearHistory();
        Turn.ClearHistory();
        Combo.Disable();
    }

    /// <summary>Everybody leaves the stage in the middle of the fight.</summary>
    public void ClearStage()
    {
        ClearAllExceptHero();
        ClearHero();
    }

    void DropLoot()
    {
        EnemyGroup.Loot?.GetMaterialsFrom(Cell);
        EnemyGroup.DropLoot(Screen?.LootCenter ?? Screen?.Object);
        BattleLoot = EnemyGroup.Loot;
    }

    void ClearCards()
    {
        // the player may still look at the cards that go away here
        if (EntityInspector.IsCardCollection())
            EntityInspector.MirrorIfCardLayout();
        foreach (Card card in PlayStack.GetEntities().ToList())
            GameTick.RunCoroutine(card.MoveTo(EZone.DiscardPile, ETargetSelection.Top));
        if (DrawPile.GetRawView() is { } drawView && drawView.Exists())
            drawView.Object.Switch(false);
        DrawPile.Clear();
        SwitchDeckView(true);
        foreach (Card card in PlayerInventory.GetCardsInDeck() ?? [])
            card.EnableAbilities();
        PlayStack.Clear();
        DiscardPile.Clear();
        ExilePile.Clear();
        Hand.Clear();
        CardCleanup.Clear();
    }

    void ClearAllExceptHero()
    {
        Round.EndCycle();
        Turn.EndCycle();
        SwitchDeckView(true);
        GameState.EndAllOf(EGameState.Battling);
        GameEvents.RaiseEvent(new CancelPlayEvent());
        ClearCallbacks();
        ClearCards();
        ClearCharacters();
        Screen?.DisableEndTurn();
        Screen?.HideConfirmPlay();
        isDirty = false;
    }

    void ClearCallbacks()
    {
        StopListening<RefreshStatEvent>(OnEnergyChange);
        StopListening<StartEvent<PlayerRound>>(OnRoundStart);
        StopListening<EndEvent<PlayerRound>>(OnRoundEnd);
        StopListening<StartEvent<PlayerRound>>(OnFirstPlayerRound);
        StopListening<StartEvent<EnemyRound>>(OnFirstEnemyRound);
    }

    void ClearCharacters()
    {
        if (Player.Hero is { } hero)
        {
            GameTick.RunCoroutine(hero.ResetGuard());
            hero.GetViewAs<PlayerCharacterView>()?.SetPose(ECharacterPose.Victory);
        }
        foreach (ICharacter fighter in EnemyGroup.GetEntities().Concat(Graveyard.GetEntities()).ToList())
        {
            fighter.GetPermanentCollection().Cleanup();
            fighter.GetStatCollection()?.ClearModifiers(EStat.All, EEffectAffinity.All);
        }
        EnemyGroup.Clear();
        Graveyard.Clear();
        Battlefield.TrashView();
    }

    void ClearHero()
    {
        foreach (ICharacter member in HeroGroup.GetEntities().ToList())
            member.GetPermanentCollection().Cleanup();
        Player.Hero?.GetPermanentCollection().Cleanup();
        HeroGroup.Clear();
    }
}
