/*
 * Builds what a battle is fought with: card piles, enemy and hero groups, zones and the state of
 * the buttons. Groups and piles are made on first use by their properties, unless a save has put
 * them in the fields first. SetupBattle runs the steps for a new battle (no save data) and for one
 * taken up again, and each step picks its branch by whether there is save data. Cards and
 * characters come before the zones, because a restore replaces the very objects that the zones are
 * given.
 */
namespace Teka.Encounters;

partial class Battle
{
    EnemyGroup? enemyGroup;
    HeroGroup? heroGroup;
    Battlefield? battlefield;
    Graveyard? graveyard;
    Hand? hand;
    CardPile? drawPile, discardPile, exilePile;
    PlayStack? playStack;

    /// <summary>
    /// The first read chooses the group, so a saved battle has to fill the field before anything
    /// asks for it.
    /// </summary>
    public EnemyGroup EnemyGroup => enemyGroup ??= MakeEnemyGroup(SelectEnemyGroup(BattleType));
    public HeroGroup HeroGroup => heroGroup ??= new HeroGroup(Screen?.HeroView);
    public Battlefield Battlefield => battlefield ??= new Battlefield();
    public Graveyard Graveyard => graveyard ??= new Graveyard();
    public CardPile DrawPile => drawPile ??= InitCardPile(CardPileUtils.GetStyle(ECardPile.DrawPile), Player.GetDrawPileView(), PlayerInventory.GetCardsInDeck());
    public CardPile DiscardPile => discardPile ??= new CardPile(ECardPile.DiscardPile, Screen?.DiscardView, null);
    public CardPile ExilePile => exilePile ??= new CardPile(ECardPile.ExilePile, Screen?.ExileView, null);
    public PlayStack PlayStack => playStack ??= new PlayStack(Screen?.PlayStackView);

    public Hand Hand
    {
        // The screen's hand view may differ from the one the hand was made with, so each read
        // compares the two and attaches the current one.
        get
        {
            HandView? view = Screen?.HandView;
            hand ??= new Hand(view);
            if (hand.GetRawView() != view)
                hand.SetView(view);
            return hand;
        }
    }

    /// <summary>Who is fought next, whatever the map says; for trying fights out.</summary>
    public static EnemyGroupModel? Chosen { get; set; }

    /// <summary>The group that waits on the cell, as the map shows it; else one that could wait there.</summary>
    public static EnemyGroupModel? SelectEnemyGroup(ECharacterCategory battleType)
    {
        // Four sources in falling order: the chosen group, the one mapped to the cell, the floor's
        // spawner, then a random match from the database. Without a floor there is none, unless
        // one was chosen.
        if (Chosen != null)
            return Chosen;
        if (Floor.GetCurrent() is not { } floor)
            return null;
        IDungeonCell? cell = GetCurrent()?.Cell;
        // The map is keyed by column first, then row; a missing entry at either level falls
        // through to the spawner.
        if (cell != null && floor.BattleMap?.GetValueOrDefault(cell.GetColumn())?.GetValueOrDefault(cell.GetRow()) is { } waiting)
            return waiting;
        return floor.EnemySpawner?.GetGroup(battleType, cell?.GetRow() ?? 0) ?? DatabaseManager.FindRandom<EnemyGroupModel>(new EnemyGroupMatch(battleType));
    }

    /// <summary>A pile of copies of the cards: what a battle does to them does not reach the deck.</summary>
    public static CardPile InitCardPile(CardPileModel model, CardPileView? pileView, List<Card>? cards)
    {
        var copies = new List<Card>();
        foreach (Card card in cards ?? [])
        {
            // Empty entries and cards without a model are dropped, so the pile can be shorter than
            // the list.
            if (card?.Model == null)
                continue;
            // The copy starts fresh from the model and takes over only the cost modifiers;
            // anything else that should last from card to copy has to be added here.
            var copy = new Card(card.Model);
            foreach (BaseModifier modifier in card.Cost?.GetModifiers() ?? [])
                copy.Cost?.AddModifier(modifier);
            copy.SetUser(Player.Hero);
            copies.Add(copy);
        }
        return new CardPile(model, pileView, copies);
    }

    IEnumerator<Wait> SetupBattle(BattleSave? saveData)
    {
        IsAllowLeave = false;
        CardAssets.Prepare(Player.Deck?.GetEntities() ?? []);
        switch (BattleType)
        {
            case ECharacterCategory.Normal: BGM.Play(EBGM.Battle_Normal); break;
            case ECharacterCategory.Elite: BGM.Play(EBGM.Battle_Elite); break;
            case ECharacterCategory.Boss: BGM.Play(EBGM.Battle_Boss); break;
        }
        SetupFooterView();
        SetupCallbacks();
        SetupCards(saveData);
        yield return Wait.For(SetupCharacters(saveData));
        SetupZones();
        yield return Wait.For(SetupHero(saveData));
        Combo.EndCombo();
        if (!PlayStack.IsEmpty())
            ResolvePendingPlaystack();
    }

    /// <summary>Plays that the save interrupted are finished.</summary>
    void ResolvePendingPlaystack()
    {
        PlayStack.ShowView();
        // The loop runs over a snapshot, since a posted play may take its card off the stack.
        foreach (Card card in PlayStack.GetEntities().ToList())
            BaseAction.Post(new PlayAction(card));
    }

    void SetupFooterView()
    {
        if (Screen is not { } view)
            return;
        view.HideConfirmPlay();
        view.DisableLeaveButton();
        view.HideLeaveButton();
        view.ShowEndTurn();
        // The button is visible but off until EnableEndTurn is called during the heroine's turn.
        view.DisableEndTurn();
    }

    /// <summary>
    /// ClearCallbacks takes these handlers off again; a listener added here needs its counterpart
    /// there.
    /// </summary>
    void SetupCallbacks()
    {
        Listen<RefreshStatEvent>(OnEnergyChange);
        Listen<StartEvent<PlayerRound>>(OnRoundStart);
        Listen<EndEvent<PlayerRound>>(OnRoundEnd);
    }

    void SetupCards(BattleSave? battleSave)
    {
        // The deck's view stays off while the battle has its cards out; ClearCards switches it on
        // again and re-enables the deck cards' abilities.
        SwitchDeckView(false);
        if (battleSave != null)
        {
            // Assigning the fields directly keeps the properties from building a draw pile out of
            // the whole deck. The saved order is kept, as only a new battle shuffles.
            drawPile = InitCardPile(CardPileUtils.GetStyle(ECardPile.DrawPile), Player.GetDrawPileView(), battleSave.DrawPile);
            discardPile = InitCardPile(CardPileUtils.GetStyle(ECardPile.DiscardPile), Screen?.DiscardView, battleSave.DiscardPile);
            exilePile = InitCardPile(CardPileUtils.GetStyle(ECardPile.ExilePile), Screen?.ExileView, battleSave.ExilePile);
            List<Card> played = battleSave.PlayStack;
            played.ForEach(card => card.SetUser(Player.Hero));
            playStack = new PlayStack(Screen?.PlayStackView, played);
            foreach (Card card in battleSave.Hand)
            {
                card.SetUser(Player.Hero);
                // The card was drawn before the save, so its move to the hand must not set off
                // abilities a second time.
                GameTick.RunCoroutine(card.MoveTo(EZone.Hand, ETargetSelection.Top, triggerAbilities: false));
            }
        }
        else
        {
            // This first read copies the deck into the pile, which is then shuffled.
            DrawPile.Randomize();
        }
        // the deck's own cards keep still while their copies fight
        foreach (Card card in PlayerInventory.GetCardsInDeck() ?? [])
            card.DisableAbilities();
        DrawPile.ShowView();
        DrawPile.EnablePlayability();
        Hand.ShowView();
        Hand.EnablePlayability();
        DiscardPile.ShowView();
        DiscardPile.EnablePlayability();
        ExilePile.ShowView();
        ExilePile.EnablePlayability();
    }

    /// <summary>
    /// Saved enemies are restored before EnemyGroup is read below, or the property would select a
    /// new group.
    /// </summary>
    IEnumerator<Wait> SetupCharacters(BattleSave? saveData)
    {
        EnemyGroupSave? saved = saveData?.EnemyGroupSave;
        if (saved != null)
            yield return Wait.For(RestoreEnemies(saved));
        foreach (AiCharacter enemy in EnemyGroup.GetEnemies())
        {
            if (saved == null)
                enemy.EnterBattle(this, true);
            else
                enemy.ContinueBattle(this);
        }
        EnemyGroup.ApplyDefaultModifiers(saved == null);
        EnemyGroup.ShowView();
        // what entering sets off has happened once already in a battle that is taken up again
        foreach (ICharacter hero in HeroGroup.GetEntities().ToList())
            hero.EnterBattle(this, saved == null);
        HeroGroup.ShowView();
        Graveyard.HideView();
    }

    /// <summary>
    /// Rebuilds the group from its records. An enemy joins only once its statuses, powers and
    /// modifiers are back, so the group holds no half-restored member.
    /// </summary>
    IEnumerator<Wait> RestoreEnemies(EnemyGroupSave saved)
    {
        enemyGroup = new EnemyGroup(saved.GroupModel, GetEnemyView(saved.GroupModel));
        enemyGroup.Recall(saved.GetSaveData());
        // Members come from the records alone, so whatever the group holds by now is emptied out
        // first.
        enemyGroup.Clear();
        // members join at the top, so the last one comes first
        for (int i = saved.EnemySaveList.Count - 1; i >= 0; i--)
        {
            // With three records i runs 2, 1, 0, which leaves record 0 on top as it was.
            EnemySave record = saved.EnemySaveList[i];
            // A record that yields no enemy is skipped, and those after it move up one place.
            if (record.GetEnemy(true) is not { } enemy)
                continue;
            enemy.HideIntent();
            foreach (Status status in record.Statuses)
                yield return Wait.For(enemy.GetPermanentCollection().AddPermanent(null, status, true));
            foreach (Power power in record.Powers)
                yield return Wait.For(enemy.GetPermanentCollection().AddPermanent(null, power, true));
            record.ApplyModifiers(enemy);
            enemyGroup.Add(enemy);
        }
    }

    /// <summary>
    /// Zones are given the objects themselves, so a pile or group replaced after this would leave
    /// its zone pointing at the old one.
    /// </summary>
    void SetupZones()
    {
        ZoneManager.AddZone(new CharacterZone(EZone.Battlefield, Battlefield));
        ZoneManager.AddZone(new CharacterZone(EZone.EnemyZone, EnemyGroup));
        ZoneManager.AddZone(new CharacterZone(EZone.HeroZone, HeroGroup));
        ZoneManager.AddZone(new CharacterZone(EZone.Graveyard, Graveyard));
        ZoneManager.AddZone(new CardZone(EZone.Hand, Hand));
        ZoneManager.AddZone(new CardZone(EZone.CombatDeck, DrawPile));
        ZoneManager.AddZone(new CardZone(EZone.DiscardPile, DiscardPile));
        ZoneManager.AddZone(new CardZone(EZone.ExilePile, ExilePile));
        ZoneManager.AddZone(new CardZone(EZone.PlayStack, PlayStack));
    }

    IEnumerator<Wait> SetupHero(BattleSave? saveData)
    {
        if (Player.Hero is not { } hero)
            yield break;
        // Only a new battle resets energy and guard; a continued one would lose its saved values,
        // so just the pose and the displays are brought up to date.
        if (saveData == null)
        {
            yield return Wait.For(hero.ResetEnergy());
            yield return Wait.For(hero.ResetGuard());
            yield break;
        }
        yield return Wait.For(hero.Animate(ECharacterPose.Idle));
        hero.RefreshView();
        hero.RefreshHpView();
        Screen?.RefreshEnergy();
    }

    /// <summary>
    /// A missing model is logged, yet a group is still made, so the property has something to
    /// return.
    /// </summary>
    EnemyGroup MakeEnemyGroup(EnemyGroupModel? model)
    {
        if (model == null)
            Log.Error($"no enemy group for a battle of kind {BattleType}");
        // Hides the view of the size not in use: the ordinary one for a huge group, the huge one
        // otherwise, also without a model.
        BattleView? view = Screen;
        (model?.IsHuge() == true ? view?.EnemyView : view?.HugeEnemyView)?.Hide();
        return new EnemyGroup(model, GetEnemyView(model));
    }

    EnemyGroupView? GetEnemyView(EnemyGroupModel? model) => model?.IsHuge() == true ? Screen?.HugeEnemyView : Screen?.EnemyView;

    /// <summary>
    /// Does nothing when the deck has no view or the view no longer exists.
    /// </summary>
    static void SwitchDeckView(bool on)
    {
        if (Player.Deck?.GetRawView() is { } view && view.Exists())
            view.Object.Switch(on);
    }
}
