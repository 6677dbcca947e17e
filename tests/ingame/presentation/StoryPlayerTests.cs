/*
 * Plays written scenes through the real player and drives them with presses, keys and the pointer.
 * A scene starts with Begin, writes a line letter by letter, waits for a press, and finally runs
 * the callback that raises `ends`. Driver must advance between inputs, because windows need time
 * to open and lines to be written.
 */
using TekaTalkPart;

namespace Tests.Presentation;

public class StoryPlayerTests : Fixture
{
    const string FirstLine = "まだ、やれる", SecondLine = "糸が、ゆるむ";

    int ends;

    /// <summary>
    /// There is an engine only while a scene is on, so use this after Begin has taken effect.
    /// </summary>
    static StoryPlayer Player => TalkPartBehaviour.Engine!;

    static Label Words => HeadlessDriver.Active().First(thing => thing.Name == "words").Get<Label>()!;

    void Begin(string scene) => TalkPartBoot.Instance.BeginTalkPart(scene, () => ends++, null);

    [Fact]
    public void A_press_finishes_the_line_and_only_the_next_one_goes_on()
    {
        Begin("main01_opening01");
        // Waits for a moment when the line has begun but is not complete; otherwise the next press
        // would already go on.
        Assert.True(Driver.Until(() => Driver.Reads(FirstLine) && Words.ShownCharacters > 0));
        Assert.True(Words.ShownCharacters < Words.CharacterCount);

        Driver.Press("onward");
        Assert.True(Player.AwaitsPress && Words.ShownCharacters >= Words.CharacterCount);
        // Half a minute without input must not turn the page.
        Driver.Play(30);
        Assert.False(Driver.Reads(SecondLine));

        Keyboard.Press(Key.Space);
        Driver.Frames(3);
        Assert.True(Driver.Reads(SecondLine));
    }

    [Fact]
    public void Skipping_asks_first_and_the_scene_waits_for_the_answer()
    {
        Begin("main01_opening01");
        Assert.True(Driver.Until(() => TalkPartBehaviour.Engine is { AwaitsPress: true }));
        Driver.Press("skip");
        Driver.Play(0.5);
        // Enter is pressed while the question is open and must not reach the line behind it, which
        // is why the second line may not appear below.
        Keyboard.Press(Key.Enter);
        Driver.Press("no");
        Driver.Play(0.5);
        Assert.True(Driver.Reads(FirstLine) && !Driver.Reads("スキップしますか") && !Driver.Reads(SecondLine));

        Driver.Press("skip");
        Driver.Play(0.5);
        Driver.Press("yes");
        Driver.Play(1.2);
        Assert.Equal((1, false), (ends, TalkPartBoot.Instance.Talking));
        Assert.DoesNotContain(HeadlessDriver.Active(), thing => thing.Get<StoryPlayer>() != null);
    }

    [Fact]
    public void Every_scene_can_be_pressed_through_as_fast_as_a_finger_goes()
    {
        // The epilogue stands for the whole bundle: without it the list is empty and the next
        // assertion fails.
        string[] scenes = [.. Story.Find("epilogue") == null ? [] : Assets.Names<Story>(Story.Bundle)];
        Assert.NotEmpty(scenes);
        foreach (string scene in scenes)
        {
            Begin(scene);
            int read = 0;
            // The limit turns a scene that is stuck into a failed test instead of an endless loop.
            for (int presses = 0; TalkPartBoot.Instance.Talking && presses < 1000; presses++)
            {
                // Counted before the press, since the press ends the waiting. The sum must equal
                // the cues that have text, so no line is passed over or met twice.
                read += TalkPartBehaviour.Engine is { AwaitsPress: true } ? 1 : 0;
                Pointer.Press(default);
                Pointer.Release(default);
                Driver.Next(0.2);
            }
            Assert.Equal((scene, false, Story.Find(scene)!.Cues.Count(cue => cue.Text != "")), (scene, TalkPartBoot.Instance.Talking, read));
        }
        Assert.Equal(scenes.Length, ends);
    }
}
