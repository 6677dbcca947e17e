using Outgame.UI.Screens;
using TekaFirebaseApi;

namespace Tests.Screens;

/// <summary>A player to whom the events are open. It is noon on the marathon's third day.</summary>
public abstract class EventTest : HomeTest
{
    protected const string Marathon = "マラソンイベント", Fair = "ガチャイベント", League = "リーグイベント";

    protected EventTest() => Visitor.Clear("c1-e2-4");

    private protected List<StoryBoxItem> Chapters => [.. Visitor.Find<WidgetItemBoxEventStoryItem>().Cells.Select(cell => cell.Item!)];

    protected void Press(params string[] presses)
    {
        foreach (string press in presses)
        {
            Visitor.Press(press);
            Visitor.Driver.Play(0.5);
            Visitor.Settle();
        }
    }

    /// <summary>From the entrance to the event's bill, past the help of a first visit.</summary>
    protected void Enter(string kind)
    {
        Visitor.Open(LayoutEnumerations.FooterEventEntrance);
        Press(kind);
        if (Visitor.IsOpen(ScreenEnumerations.ScreenCommonDungeonHelp))
            Visitor.PressBeside();
    }

    protected void ComeBackAfter(double days)
    {
        Visitor.Open(LayoutEnumerations.Empty);
        Visitor.Pass(TimeSpan.FromDays(days));
        Visitor.LogIn();
    }

    /// <summary>A won run that only the server hears of. Her tables follow at the next login.</summary>
    protected void Book(string dungeon, int score, int bp = 0) => Visitor.Book(dungeon, score, bp);

    /// <summary>Presses through the result of a league's season. Answers whether there was one.</summary>
    protected bool SeeResult()
    {
        Visitor.Driver.Play(0.5);
        bool isShown = Visitor.IsOpen(ScreenEnumerations.ScreenEventLeagueResult);
        for (int presses = 0; presses < 10 && Visitor.IsOpen(ScreenEnumerations.ScreenEventLeagueResult); presses++)
        {
            Visitor.PressBeside();
            Visitor.Driver.Play(1);
        }
        return isShown;
    }
}
