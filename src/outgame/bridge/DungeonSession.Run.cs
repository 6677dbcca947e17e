/*
 * Answers what a run asks of the home while it is played, above all the opening of each floor.
 * FloorIsSetUp picks the way by Status: a new run is booked with the server, a continued one uses
 * the drops already held, and a later floor asks for new ones. Booked starts and later floors go
 * through AskForDrops, which stores the reply and sets the drop map before the floor is opened by
 * an event. Unbooked runs skip the server and open directly.
 */
using Protocol;
using Protocol.Rules;
using Teka.EventSystem;
using Teka.SaveSystem;
using TekaFirebaseApi;
using TekaNetwork;
using InGame = Teka.InGame;
using Volumes = Teka.Volumes;

namespace Outgame.UI.Core;

// What a run asks of the home while it is played.
sealed partial class DungeonSession : Teka.IHome
{
    public int Stones => ItemValidation.Owned(PackedId.FreeStones);

    public int RevivalPrice => Revival.Price;

    public int PaidInRun => (int)Table<Dungeon>().TimesPaidForRevive;

    public Volumes Volumes => LocalDataStorage.Instance.Settings is var set ? new Volumes(set.BGM / Full, set.SE / Full, set.Voice / Full) : default;

    const float Full = GameSettings.FullVolume;

    /// <summary>The server hears nothing of this run.</summary>
    bool IsUnbooked => party == null || party.Dungeon.IsDebug || party.Dungeon.CampaignID != InGame.GameModel?.DungeonID;

    public void FloorIsSetUp(IReadOnlyDictionary<int, Dictionary<int, string>> enemies)
    {
        // The three ways exclude each other, and each start moves Status on, so that the following
        // floors take the last one. In NotPlaying and Epilogue the call does nothing.
        if (Status == DungeonStatus.StartingDungeon)
            DungeonStarted(enemies);
        else if (Status == DungeonStatus.ContinuingDungeon)
            UI.StartRoutine(DungeonContinued());
        else if (Status is DungeonStatus.Started or DungeonStatus.Continued)
            UI.StartRoutine(NextFloor(enemies));
    }

    public IEnumerator<Wait> VisitStoneShop()
    {
        UI.Show(new PScreenHomeStoneShop());
        yield return UI.UntilClosed(ScreenEnumerations.ScreenHomeStoneShop);
    }

    public IEnumerator<Wait> PayStones(int price, Action<bool> onAnswer)
    {
        // Only the success callback sets this. A failed payment therefore still gets its answer,
        // which is false.
        bool isPaid = false;
        yield return ServerCall.Send<User.Info>(ApiName.DungeonPay, new DungeonPay.Request { cause = DungeonPay.Cause.Revive }, user =>
        {
            Book(user);
            isPaid = true;
        });
        onAnswer(isPaid);
    }

    public void OpenSettings() => UI.Show(ScreenEnumerations.ScreenGameSettings);

    public void TrackEvent(string category, string name) => AnalyticsManager.TrackEvent(category, name);

    void DungeonStarted(IReadOnlyDictionary<int, Dictionary<int, string>> enemies)
    {
        if (IsUnbooked)
        {
            Open();
            return;
        }
        var request = new DungeonStart.Request
        {
            dungeon_id = Party.DungeonID,
            use_bp = Party.BP,
            character_id = Party.HeroID,
            pickup_equipments = Party.Pieces,
            pickup_cards = Party.Cards,
            use_drop_stone_cards = Party.CardsInStones,
            pickup_potions = Party.Potions,
            use_drop_stone_potions = Party.PotionsInStones,
            enemies = Table<EnemyGroup>().GameToServer(enemies),
        };
        AskForDrops(ApiName.DungeonStart, request, run =>
        {
            InGame.StartAutoSave(run.crypto_key ?? "");
            Open();
            // Book has run by now, so this is the balance that the server's reply left. A missing
            // BP compares as false and is not reported.
            if (Table<UserInfo>().BP < 1)
                AnalyticsManager.TrackEvent("bp", "bp_0");
        });

        void Open()
        {
            Status = DungeonStatus.Started;
            // Its map is never seen.
            if (!IsOpeningBattle)
                EndLoading();
            GameEvents.RaiseEvent(new DungeonStartSessionFinishEvent());
        }
    }

    IEnumerator<Wait> DungeonContinued()
    {
        // The drops come from the UserInfo table as it stands; no request is sent.
        SetDropMap();
        Status = DungeonStatus.Continued;
        while (GameSave.IsLoading())
            yield return default;
        // The run may have ended while its save was loading. The loading screen is then left as it
        // is.
        if (!InGame.isInDungeon)
            yield break;
        EndLoading();
        // A lesson has dropped its save and begun anew: its floor waits to be opened, as after a start.
        if (!GameSave.IsSaved())
        {
            yield return default;
            GameEvents.RaiseEvent(new DungeonStartSessionFinishEvent());
        }
    }

    IEnumerator<Wait> NextFloor(IReadOnlyDictionary<int, Dictionary<int, string>> enemies)
    {
        StartupSequence.ShowLoading(Tips.ShowPlace.Floor);
        yield return default;
        if (IsUnbooked)
            Open();
        else
            AskForDrops(ApiName.DungeonFloorEnd, new DungeonFloorEnd.Request { enemies = Table<EnemyGroup>().GameToServer(enemies) }, _ => Open());

        static void Open()
        {
            EndLoading();
            GameEvents.RaiseEvent(new FloorEndSessionFinishEvent());
        }
    }

    /// <summary>A floor does not open without the server's answer; however mild the failure, the run is left for later.</summary>
    void AskForDrops(ApiName name, object request, Action<User.ActiveDungeon> then) => ServerCall.Send<User.Info>(name, request, user =>
    {
        // An answer that arrives after the run was left is dropped unbooked.
        if (!InGame.isInDungeon)
            return;
        // Without a dungeon id above 0 and a drop list the floor cannot be filled. The run is
        // broken off before the reply touches the tables.
        if (user.active_dungeon is not { dungeon_id: > 0, drop_list: not null } run)
        {
            BreakOff();
            return;
        }
        // The order matters: SetDropMap reads the list that Book has just stored, and the callback
        // opens the floor, which needs the map.
        Book(user);
        SetDropMap();
        then(run);
    }, BreakOff);

    static void SetDropMap() => InGame.SetDropMap(Table<UserInfo>().DropList?.ToDictionary(column => column.Key, column => column.Value.ToDictionary(cell => cell.Key, cell => ConvertMaterials(cell.Value))));

    /// <summary>
    /// Writes each count out as repeated in-run ids: {12: 2, 15: null} gives the id of material 12
    /// twice and nothing for 15. Materials without a row are skipped.
    /// </summary>
    static List<string> ConvertMaterials(OrderedDictionary<int, int?> drops)
        => [.. drops.SelectMany(drop => Table<Material>().GetItem(drop.Key) is { } material ? Enumerable.Repeat(material.InGameID, drop.Value ?? 0) : [])];

    static void EndLoading()
    {
        Teka.Theatre.Intermission.Lift();
        // The flag is set before the update, so that the screen finds it when it is refreshed.
        UI.Record<PScreenLoading>().LoadingFinished = true;
        UI.UpdateScreen(ScreenEnumerations.ScreenLoading);
    }
}
