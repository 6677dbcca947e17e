/*
 * Watches the draw machine run scripted shows and checks their sounds, their skipping and their
 * end. WatchDraw starts a show from a script that lists the tickets by rarity, and the driver then
 * plays time forward. AssertEnded states the end that an undisturbed and a skipped show have to
 * share.
 */
using Audio.Core;
using Outgame.Tests;
using Outgame.UI.Screens;

namespace Tests.Screens;

public sealed class GachaMachineTests : HomeTest
{
    /// <summary>
    /// A word stands for a ticket. Lucky holds three SSR, and the word appended to it decides after
    /// which sound its show breaks off into 331 332 333: after 302 301 for Display, after 309 for
    /// Mixer.
    /// </summary>
    const string Plain = "R R R R R R R R R SR", HeldBack = "R SR:Stone SR:Cylinder R SSR:Cylinder R R R R SSR:Card", Lucky = "SSR R SSR R SSR R R R R SR";

    /// <summary>
    /// Goes down the tree depth first and stops at a ticket, so nothing inside one is looked at.
    /// </summary>
    static IEnumerable<GachaCardView> Tickets(SceneObject below) => below.Children.SelectMany(child => child.Get<GachaCardView>() is { } view ? [view] : Tickets(child));

    void AssertEnded()
    {
        Assert.All(Tickets(Visitor.Find<GachaMachine>().Object), ticket => Assert.True(ticket.HasFinished));
        Assert.All(UI.Record<PScreenGachaResult>().ResultInfoList, line => Assert.True(Visitor.Reads(line.Item.GetName()!)));
        Assert.Equal(GachaMachine.CardMusic, AudioManager.Instance.Track);
        Assert.False(Visitor.Reads("大 入 り") || Visitor.Reads("スキップ"));
        Assert.NotNull(Visitor.Reach("受け取る"));
    }

    /// <summary>The stages are told by the numbers of their sounds.</summary>
    [Theory]
    [InlineData("R", "301 302 301 303 306 304 305 307 309 312 314")]
    [InlineData("SSR:Stone", "301 302 301 303 306 304 305 307 321 309 313 315 312 314")]
    [InlineData("SSR:Card", "301 302 301 303 306 304 305 307 309 313 312 314 324")]
    [InlineData(HeldBack, "301 302 301 303 306 304 305 308 321 309 311 310 323 322 313 315 312 314 324")]
    [InlineData(Lucky + " Display", "302 301 331 332 333")]
    [InlineData(Lucky + " Body", "301 302 301 303 306 304 305 331 332 333")]
    [InlineData(Lucky + " Mixer", "301 302 301 303 306 304 305 308 309 331 332 333")]
    public void A_show_goes_through_its_stages_by_itself(string script, string stages)
    {
        Visitor.WatchDraw(script);
        List<string> heard = [];
        AudioManager.Instance.Played.Add(sound => heard.Add(sound.Name[3..6]));
        Assert.True(Visitor.Driver.Until(() => Visitor.Reads("受け取る"), 25));
        Visitor.Driver.Play(0.4);
        AssertEnded();
        // Keeps the numbers of the 300s and drops those from 350 to 359, which the expected lists
        // leave out.
        heard.RemoveAll(number => number[0] != '3' || number[1] == '5');
        Assert.Equal(stages, string.Join(' ', heard));
    }

    [Theory]
    [InlineData("SSR:Card")]
    [InlineData(Plain)]
    [InlineData(HeldBack)]
    [InlineData(Lucky + " Display")]
    [InlineData(Lucky + " Body")]
    [InlineData(Lucky + " Mixer")]
    public void Skipping_from_any_moment_ends_with_open_tickets_and_music_that_stays(string script)
    {
        // Skips at moments from 0 to 15.4 seconds, with a new show each time, so early and late
        // stages are both hit.
        for (double moment = 0; moment < 16; moment += 0.7)
        {
            Visitor.WatchDraw(script);
            Visitor.Driver.Play(moment);
            Visitor.SkipDraw();
            // Long enough for anything that an earlier stage may have ordered.
            Visitor.Driver.Play(4.5);
            AssertEnded();
        }
    }

    [Fact]
    public void A_ticket_that_is_held_back_cannot_be_read_before_it_has_changed()
    {
        Visitor.WatchDraw("SSR:Card");
        string name = UI.Record<PScreenGachaResult>().ResultInfoList[0].Item.GetName()!;
        Visitor.Press("スキップ");
        var paper = Visitor.Find<TurningCard>();
        Assert.True(Visitor.Driver.Until(() => Visitor.Reads(name), 5));
        // When the name can first be read, the paper must have turned once round, and not much
        // further.
        Assert.InRange(paper.Angle, 360, 400);
    }
}
