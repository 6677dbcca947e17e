#if DEBUG
namespace Teka.TestDebug;

/// <summary>
/// A line in which a developer writes the id of a card, a talisman or a potion to get it. Players' builds do not know of it, so it has no template either.
/// </summary>
class DebugCommandConsole : EntityView, IUpdate
{
    const string Unknown = "Not Found";

    Label? commandText;
    string commandString = "";

    public bool IsReading { get; private set; }

    public void Enable()
    {
        IsReading = true;
        Write("");
        Show(GameView.CanvasTransform, new(0, 380));
        EnableSorting(ESortingLayer.UIDialogOverride, 0);
    }

    public void Disable()
    {
        IsReading = false;
        Write("");
        Hide();
    }

    public void Update()
    {
        ReadInputString();
        if (Keyboard.HasGoneDown(Key.Escape))
            Disable();
    }

    protected override void OnCreate()
    {
        Object.Size = new(900, 68);
        var strip = new SceneObject("strip", Object) { Size = Object.Size };
        strip.Add<Image>().Sprite = Assets.Load<Sprite>("pieces", "speech");
        var line = new SceneObject("command", Object) { Size = Object.Size };
        commandText = line.Add<Label>();
        commandText.Style = "bar";
        commandText.ReadsTags = false;
    }

    void ReadInputString()
    {
        if (!commandText.Exists())
        {
            Disable();
            return;
        }
        string command = commandString + Keyboard.Typed;
        foreach (Key key in Keyboard.Pressed)
        {
            if (key == Key.Backspace && command.Length > 0)
                command = command[..^1];
            else if (key == Key.Enter && BattleTrial.Give(command.Trim()))
            {
                Disable();
                return;
            }
            else if (key == Key.Enter)
                command = Unknown;
        }
        Write(command);
    }

    void Write(string command)
    {
        commandString = command;
        commandText.Write(command + (IsReading ? Keyboard.Composition : ""));
    }
}
#endif
