/*
 * Follows potions, relics and enchants from pickup to use. Items are obtained either at once
 * through ObtainImmediate or over several frames through the StartObtain coroutine, and the
 * inventory is read after enough time has been played. Tests inside a battle call Fight first and
 * then Open, which puts a potion on the belt and taps it so that its buttons can be pressed. A
 * potion that needs a target waits in SelectTarget until it is aimed or cancelled.
 */
namespace Tests.Dungeons;

public class PickupTests : EncounterFixture
{
    /// <summary>
    /// An unknown id falls back to the first potion in the database, so tests that care about no
    /// particular potion still get one.
    /// </summary>
    static Potion NewPotion(string id = "火の小瓶") => new(DatabaseManager.Find<PotionModel>(id) ?? DatabaseManager.GetAll<PotionModel>()[0]);

    void Fight()
    {
        Battle.Chosen = DatabaseManager.Find<EnemyGroupModel>("こぼれたインク");
        Battle.Enter(null, ECharacterCategory.Normal);
        // Entering a battle takes frames; cards, potions and buttons are touched only once play is
        // allowed and the turn could be ended.
        Assert.True(Driver.Until(() => Turn.IsPlayAllowed() && Battle.CanEndTurn()), "no fight begins");
    }

    /// <summary>A potion on the open belt with its details beside it.</summary>
    Potion Open(string id)
    {
        // The order matters: the potion must be on the belt before the belt is opened, and the
        // belt needs a second to open before the tap can show the details.
        Potion potion = NewPotion(id);
        potion.ObtainImmediate();
        PlayerInventory.OpenPotions();
        Driver.Play(1);
        potion.OnTap(new TapEvent(null, null));
        return potion;
    }

    [Fact]
    public void What_flies_to_the_player_arrives_before_the_run_is_saved()
    {
        Potion potion = NewPotion();
        potion.ShowView(GameView.CanvasTransform);
        // Reserving counts the potion as arriving before its coroutine has started, so there is no
        // gap in which a save could miss it.
        Pickup.Reserve(potion);
        Assert.True(Pickup.IsAnyArriving);
        GameTick.RunCoroutine(potion.StartObtain());
        Assert.True(Driver.Until(() => !Pickup.IsAnyArriving));
        Assert.Equal([potion], PlayerInventory.GetPotions());
    }

    [Fact]
    public void Nobody_owns_a_talisman_twice()
    {
        RelicModel model = DatabaseManager.GetAll<RelicModel>()[0];
        Relic first = new(model), second = new(model);
        GameTick.RunCoroutine(first.StartObtain());
        // The first relic has just set off and has not landed, yet a second of the same model is
        // refused already.
        Assert.False(second.CanObtain());
        Driver.Play(3);
        // Even obtaining it directly, past the refused check, must leave the first relic as the
        // sole one.
        second.ObtainImmediate();
        Assert.Equal([first], PlayerInventory.GetRelics());
    }

    [Fact]
    public void Copies_fill_the_belt_and_no_more()
    {
        Potion potion = NewPotion();
        potion.ObtainImmediate();
        int room = PlayerInventory.GetPotionSpace();
        // Nine copies are more than the belt can take. With room for two, two copies join the
        // potion already held, and the count ends at three, which is room + 1.
        GameTick.RunCoroutine(potion.Replicate(9));
        Driver.Play(0.1);
        Assert.True(Driver.Until(() =>
        {
            // A window that opens meanwhile would hold up the action chain, so the topmost one is
            // closed whenever the condition is checked.
            Window.OpenWindows.LastOrDefault()?.Close();
            return !ActionChain.IsBusy();
        }));
        Driver.Play(2);
        Assert.Equal(room + 1, PlayerInventory.PotionCount);
    }

    [Fact]
    public void Details_open_one_at_a_time_and_throw_away()
    {
        Potion left = NewPotion(), right = NewPotion();
        left.ObtainImmediate();
        right.ObtainImmediate();
        PlayerInventory.OpenPotions();
        Driver.Play(1);
        left.OnTap(new TapEvent(null, null));
        right.OnTap(new TapEvent(null, null));
        Driver.Play(0.1);
        // Both potions were tapped, but one active dispose button in the whole scene shows that
        // the second tap closed the first potion's details.
        Assert.Single(Scenes.AllRoots.SelectMany(root => root.GetAll<CustomButton>()), button => button.IsActive && button.Object.Name == "disposeButton");
        // outside a fight it can be thrown away, not used
        Assert.False(((PotionView)right.GetRawView()!).UseButton!.Interactable);
        Driver.Press("disposeButton");
        Driver.Play(3);
        // The left potion remains, so the button that was pressed belonged to the right one, which
        // was tapped last.
        Assert.Equal([left], PlayerInventory.GetPotions());
    }

    [Theory]
    [InlineData("火の小瓶", true)]
    [InlineData("守りの小瓶", false)]
    public void A_potion_is_used_in_a_fight(string id, bool isAimed)
    {
        Fight();
        AiCharacter enemy = Battle.GetCurrent()!.EnemyGroup.GetEnemies()[0];
        int life = enemy.GetHP()!.CurrentValue;
        Potion potion = Open(id);
        Press("useButton");
        if (isAimed)
        {
            Assert.True(Driver.Until(() => SelectTarget.IsAnyPending(), 5), "nobody can be aimed at");
            // Cancelling the aim must not use up the potion. The belt is then opened and the
            // potion tapped afresh, since its use starts over from the beginning.
            Press("cancelButton");
            Assert.Equal([potion], PlayerInventory.GetPotions());
            PlayerInventory.OpenPotions();
            Driver.Play(1);
            potion.OnTap(new TapEvent(null, null));
            Press("useButton");
            Assert.True(Driver.Until(() => SelectTarget.IsAnyPending(), 5));
            // The aim is given as a tap event that carries the enemy's view, as if the enemy had
            // been touched.
            GameEvents.RaiseEvent(new TapEvent(enemy.GetRawView(), null));
        }
        Assert.True(Driver.Until(() => PlayerInventory.PotionCount == 0, 10), "it is still there");
        Driver.Play(2);
        // The aimed potion is proved by the enemy's lost life, the other by the block that the
        // heroine gains.
        Assert.True(isAimed ? enemy.GetHP()!.CurrentValue < life : Hero.GetBlock()!.CurrentValue > 0);
    }

    [Fact]
    public void A_potion_acts_once_however_fast_its_buttons_are_pressed()
    {
        Fight();
        Potion potion = Open("守りの小瓶");
        int used = 0;
        // Counting the play events catches a double effect that the belt could not show, because
        // the potion leaves it just once either way.
        GameEvents.AddEventListener<PlayEvent<Potion>>(_ => used++);
        var view = (PotionView)potion.GetRawView()!;
        Driver.Leaps = false;
        // Presses the button every two frames for as long as it can be pressed, and reopens the
        // details when they have closed. The limit of 200 passes ends the loop if the potion never
        // leaves the belt.
        for (int i = 0; i < 200 && PlayerInventory.PotionCount > 0; i++)
        {
            if (!view.UseButton!.Object.IsActive)
                potion.OnTap(new TapEvent(null, null));
            if (view.UseButton!.Object.IsActive && view.UseButton.Interactable)
                Driver.Press("useButton");
            Driver.Frames(2);
        }
        Driver.Play(3);
        Assert.Equal((0, 1), (PlayerInventory.PotionCount, used));
    }

    [Fact]
    public void A_card_takes_the_place_of_a_potion_that_waits_for_its_target()
    {
        Fight();
        Potion potion = Open("火の小瓶");
        Press("useButton");
        Assert.True(Driver.Until(() => SelectTarget.IsAnyPending(), 5));
        Card card = Hand.Instance!.GetEntities().First(card => card.IsPlayable());
        card.OnTap(new TapEvent(null, null));
        Assert.True(Driver.Until(() => card.State == EPlayableState.Preview, 5));
        Driver.Play(0.5);
        Assert.Equal(EPlayableState.Idle, potion.State);
        // Besides going idle, the potion must withdraw its pending targets; one left in the list
        // could still receive the pick meant for the card.
        Assert.DoesNotContain(SelectTarget.Unresolved, target => potion.GetAbilities().Exists(ability => ability.Target == target));
    }

    [Fact]
    public void Enchants_are_replaced_as_a_whole()
    {
        List<string> ids = [.. DatabaseManager.GetAll<EnchantModel>().Take(3).Select(enchant => enchant.ID)];
        var weapon = new Weapon(DatabaseManager.GetAll<WeaponModel>()[0]);
        weapon.Enchant([ids[0], ids[1]], true);
        // An empty list changes nothing, so the two enchants stay. A list with content replaces
        // them: the first two ids give way to the third alone.
        weapon.Enchant(new List<string>(), true);
        Assert.Equal([ids[0], ids[1]], weapon.GetEnchants().Select(enchant => enchant.GetID()));
        weapon.Enchant([ids[2]], true);
        Assert.Equal([ids[2]], weapon.GetEnchants().Select(enchant => enchant.GetID()));
    }
}
