/*
 * Does her errands between runs by pressing through the screens: presents, the search, draws,
 * research and strengthening. Each errand starts from the main menu with GoTo and decides by the
 * tables and by the stones, which Press counts anew each time. SeeToThings runs most of them in
 * order, with presents taken first and last, so that rewards can be spent and new ones fetched.
 */
using Outgame.UI.Core;
using Outgame.UI.Data;
using Outgame.UI.Screens;
using Outgame.UI.Utility;
using Outgame.UI.Widget;
using Protocol;
using Tests;
using Card = Outgame.UI.Data.Card;
using Equipment = Outgame.UI.Data.Equipment;
using Potion = Outgame.UI.Data.Potion;

namespace Bench.Career;

// What she does between her runs.
sealed partial class Regular
{
    /// <summary>
    /// The stones she must hold before a draw of ten. Report in CareerMeasurement divides by the
    /// same number.
    /// </summary>
    const int TenDraws = 500;

    /// <summary>For packing.</summary>
    const int GiffToKeep = 3000;

    void TakePresents()
    {
        GoTo("storageButton");
        // Set anew at each visit, so the last one of the day decides. It is read before anything
        // is taken, and missions already received count as done.
        Today.HasDoneDailies = Table<Mission>().Rows.Where(row => row.CategoryID == (int)ScreenPresentBox.Types.Daily).All(row => row.IsClear || row.IsReceived);
        foreach (string tab in (string[])["dailyTab", "weeklyTab", "achievementTab", "eventTab", "presentsTab"])
        {
            Press(tab);
            while (PressIfThere("まとめて受け取る"))
                HearOut();
        }
    }

    /// <summary>Fetches who was out over night, and sends one heroine again.</summary>
    void Search()
    {
        GoTo("探索");
        // Looked up again for each press, because fetching her changes what the cell shows. Single
        // throws unless exactly one such button is on.
        SceneObject Place() => visitor.Find<WidgetSearchWindowList>().Cells[0].Object.GetAll<Button>().Single(button => button.Object is { Name: "act", Parent.IsOn: true }).Object;
        if (visitor.Reads("探索完了"))
        {
            Press(Place());
            HearOut();
        }
        Press(Place());
        Press("12時間", "探索開始");
        HearOut();
    }

    void Draw()
    {
        foreach (var (ticket, button, prizes) in ((string, string, int)[])[("SSR確定10連チケット", "draw3", 10), ("SR確定10連チケット", "draw2", 10), ("ガチャチケット", "draw1", 1)])
        {
            // Ends only because each draw uses up a ticket; tickets go before stones.
            while (Owned(ticket) > 0)
                Draw("チケットの福引", button, prizes);
        }
        // One such draw at most in a visit, while the draws of ten go on until fewer than 500
        // stones are left.
        if (stones >= 20)
            Draw("ふくろうの福引", "draw3", 1);
        while (stones >= TenDraws)
            Draw("ふくろうの福引", "draw2", 10);
    }

    void Draw(string gacha, string button, int prizes)
    {
        GoTo("gotoGachaButton");
        Press(gacha, button, "まわす");
        visitor.SkipDraw();
        Press("受け取る");
        // Plays on in half seconds until the guard is gone, pressing OK whenever it comes up, and
        // gives up after about 300 seconds.
        for (int waited = 0; Driver.Find("guardObject") != null; waited++)
        {
            if (waited > 600)
                throw new InvalidOperationException("the owl's result does not end");
            Driver.Play(0.5);
            visitor.Settle();
            PressIfThere("OK");
        }
        Press("閉じる");
        Today.Draws += prizes;
    }

    void Research()
    {
        List<ResearchableRow> found = [.. Table<Card>().Rows.Where(card => card.IsResearchable() && !card.IsAttached), .. Table<Potion>().Rows];
        // Sorted by what suits her heroine, then what is the heroine's own, then rarity. Find
        // keeps this order, so the first that she can pay for wins.
        found = [.. found.Where(item => item is { PickedUp: true, IsResearched: false }).OrderByDescending(item => (item.IsFor(Heroine), item.DataType == Heroine, item.GetRarity()))];
        // One thing to its end, or else a step towards one.
        if ((found.Find(item => CanPay(item, toItsEnd: true)) ?? found.Find(item => CanPay(item, toItsEnd: false))) is { } chosen)
        {
            Study(chosen, chosen is Card.Item ? "cardTab" : "potionTab");
            while (!chosen.IsResearched && PressIfThere("studyGiffButton"))
                HearOut();
        }
        foreach (Equipment.Item piece in Wanted().Where(piece => piece.Progress < 100 && piece.EventID == 0))
        {
            if (Owned($"{PackedId.RarityOf(piece.ID)}研究チケット") == 0)
                continue;
            Study(piece, "equipmentTab");
            while (piece.Progress < 100 && PressIfThere("studyTicketButton"))
                HearOut();
        }
    }

    static bool CanPay(ResearchableRow item, bool toItsEnd)
    {
        ResearchItem.Item recipe = Table<ResearchItem>().GetItem(item.ID)!;
        // At 40% with steps of 25, 60 / 25 = 2.4 is rounded up to 3 steps. A material needed twice
        // a step must then be there six times, and 200 Giff a step ask for 600 + 3000.
        int steps = !toItsEnd ? 1 : (int)Math.Ceiling((100 - item.Progress) / recipe.IncreaseWidth);
        return recipe.Materials().All(need => ItemValidation.Owned(need.Key) >= need.Value * steps) && Owned("Giff") >= recipe.UseGiff * steps + GiffToKeep;
    }

    void Study(ResearchableRow item, string tab)
    {
        GoTo("research");
        Press(tab);
        Take(item);
    }

    void Strengthen()
    {
        foreach (Equipment.Item piece in Wanted().Where(piece => piece.Slots.Any(slot => slot is { IsUnlock: true, EffectID: 0 })))
        {
            GoTo("strengthen");
            Take(piece);
            if (Owned($"{PackedId.RarityOf(piece.ID)}強化チケット") > 0)
                Press("ticketTab");
            else
                Press("materialTab");
            // The ticket button is tried first; Giff is used only from 6000 up. If neither can be
            // pressed, the piece is passed over and not counted.
            if (!PressIfThere("strengthenTicketButton") && (Owned("Giff") < 2 * GiffToKeep || !PressIfThere("strengthenGiffButton")))
                continue;
            HearOut();
            Today.Strengthened++;
        }
    }

    /// <summary>From its shelf, where a filter may hide it.</summary>
    void Take(IMasterData item)
    {
        // A function and not a value, since the shelf must be searched again once the filters are
        // reset.
        SceneObject? Cell() => HeadlessDriver.Active().FirstOrDefault(thing => thing.Get<IMasterBoxItem>()?.GetMasterItem()?.GetID() == item.GetID());
        if (Cell() == null)
            Press("sort", "allResetButton", "okButton");
        Press(Cell() ?? throw new InvalidOperationException($"{item.GetID()} is not on its shelf"));
    }
}
