/*
 * The equipment half of the research panel, where tickets of the piece's rarity are spent in any
 * mix. SetEquipment fills the rows, and each slider comes back through Select, which trims the
 * count and has ShowSelection refresh buttons and preview. SendEquipmentResearch sends the counts,
 * and CompleteEquipmentResearch applies the reply, plays the centre panel's sequence and then
 * tells the achievements between old and new progress. The chosen counts live in the rows
 * themselves and are summed up when needed.
 */
using Protocol.Rules;
using TekaFirebaseApi;
using Category = Outgame.UI.Data.NetworkDataStorage.Category;

namespace Outgame.UI.Screens;

// Equipment is researched with tickets of its rarity.
sealed partial class ScreenItemStudyRight
{
    [Authored(Required = true)] ResearchTicketList tickets = null!;
    [Authored(Required = true)] ButtonInfoController studyTicketButton = null!;
    [Authored(Required = true)] EnchantInfoController goals = null!;

    public IEnumerable<ResearchTicketController> TicketContentList => tickets.Cells.Cast<ResearchTicketController>();

    int GetTotalAddValue() => TicketContentList.Sum(row => row.GetTotalAddValue());

    void SetEquipment()
    {
        // Tickets that add nothing are left out along with those out of stock, so each row shown
        // can move the progress.
        tickets.Fill(Properties.ResearchTicket.Rows.Where(ticket => ticket is { Number: > 0, AdditionalValue: > 0 } && ticket.TargetRarity == Properties.Item?.DataRarity));
        foreach (ResearchTicketController row in TicketContentList)
            row.SetData(Properties.Progress, count => Select(row, count));
        if (Properties.Equipment is { } piece)
            goals.SetData(piece);
        ShowSelection();
    }

    /// <summary>A count can always be lowered, and raised as far as it takes to reach the end together with the other rows.</summary>
    void Select(ResearchTicketController row, int count)
    {
        // The progress if this row gave nothing: at 60, with this row adding 10 and the others 30,
        // it is 60 + 40 - 10 = 90.
        float withOthers = Properties.Progress + GetTotalAddValue() - row.GetTotalAddValue();
        // With 2 chosen, 5 asked for and 3 steps left, the result is min(5, max(2, 3)) = 3. The
        // row's present count is part of the limit so that keeping or lowering it is not refused.
        row.SetSelectCount(Math.Min(count, Math.Max(row.SelectCount, Workshop.StepsLeft(withOthers, row.Item!.AdditionalValue))));
        ShowSelection();
    }

    void ShowSelection()
    {
        float total = Properties.Progress + GetTotalAddValue();
        // Once the sum reaches the end, the up button is closed on all rows, not just on the one
        // that was moved.
        foreach (ResearchTicketController row in TicketContentList)
            row.SetColorUpButton(isMaxProgress: total >= Workshop.Researched);
        studyTicketButton.Interactable(GetTotalAddValue() > 0);
        UpdateRaiseGauge(total);
    }

    void SendEquipmentResearch()
    {
        if (GetTotalAddValue() <= 0 || Properties.Equipment is not { } piece)
            return;
        var request = new TekaFirebaseApi.ResearchEquipment.Request
        {
            item_id = (uint)piece.ID,
            use_ticket_list = new(TicketContentList.Where(row => row.SelectCount > 0).Select(row => KeyValuePair.Create((uint)row.Item!.ID, row.SelectCount))),
        };
        ServerCall.Send<User.Info>(ApiName.ResearchEquipment, request, reply => Play(CompleteEquipmentResearch(piece, reply)));
    }

    IEnumerator<Wait> CompleteEquipmentResearch(Equipment.Item piece, User.Info reply)
    {
        // Taken before Apply; afterwards piece.Progress is read as the new value.
        float prevProgress = piece.Progress;
        NetworkDataStorage.Instance.Apply(reply, Category.UserInfo, Category.Currency, Category.Equipment, Category.ResearchTicket, Category.Mission);
        Purses.Refresh();
        // Refills the rows with the new stock and sets the counts back to 0 before the show
        // begins.
        SetEquipment();
        yield return Wait.For(Blocking(Center.StudySequenceCallback?.Invoke()));

        // Touches on the header are shut off while the achievements are told. The finally opens it
        // again even if the routine is disposed during the wait.
        Action<bool>? enableHeader = UI.Record<PScreenCommonHeader>().SetEnableGraphicRaycasterCallback;
        enableHeader?.Invoke(false);
        UI.Record<PScreenItemStudyAchievement>().IsFinished = false;
        try
        {
            yield return Wait.For(ScreenItemStudyAchievement.Tell(piece, prevProgress, piece.Progress));
        }
        finally
        {
            enableHeader?.Invoke(true);
        }
        // Set only when the telling has run to its end.
        UI.Record<PScreenItemStudyAchievement>().IsFinished = true;
        StudyAnalytics.TrackEventProgress(piece.ID, prevProgress, piece.Progress);
    }
}
