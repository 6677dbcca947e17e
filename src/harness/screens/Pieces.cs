using Teka.Common;

namespace TekaFirebaseTest;

/// <summary>Puts the harness's screens together from the home's pieces. In code, because templates of its own would be shipped with the game's.</summary>
static class Pieces
{
    public static SceneObject Root(string name)
    {
        var root = new SceneObject(name) { Size = Screen.Size };
        root.Add<Canvas>();
        return root;
    }

    /// <summary>Backstage, under a bar with the title.</summary>
    public static SceneObject Page(SceneObject parent, string title, string hue)
    {
        SceneObject page = Piece(parent, "page", default, Screen.Size);
        page.Find("wall")!.Get<Image>()!.Tint = ColourNames.TryFind(hue, out Colour light) ? light : Colour.White;
        Part(page, "title").Text = title;
        return page;
    }

    public static SceneObject Group(SceneObject parent, string name) => new(name, parent) { Size = Screen.Size };

    public static SceneObject Piece(SceneObject parent, string piece, Vector2 at, Vector2 size) => Place(Assets.Load<Template>("pieces", piece)!.Make(parent), at, size);

    /// <param name="pressed">None: it can't be pressed.</param>
    public static SceneObject Ticket(SceneObject parent, string words, Vector2 at, Vector2 size, Action? pressed, string piece = "ticket-plain")
    {
        SceneObject ticket = Piece(parent, piece, at, size);
        ticket.Name = Part(ticket, "label").Text = words;
        Part(ticket, "label").Wrap = false;
        Button button = ticket.Get<Button>()!;
        button.Interactable = pressed != null;
        if (pressed != null)
            button.Clicked.Add(pressed);
        return ticket;
    }

    public static Label Text(SceneObject parent, string style, Vector2 at, Vector2 size, string words = "")
    {
        Label label = Place(new("words", parent), at, size).Add<Label>();
        (label.Style, label.Overflow, label.TakesPointer, label.Text) = (style, Overflow.Shrink, false, words);
        return label;
    }

    public static Image Picture(SceneObject parent, string? path, Vector2 at, Vector2 size)
    {
        Image image = Place(new("picture", parent), at, size).Add<Image>();
        (image.Sprite, image.Fit, image.TakesPointer) = (Sprite(path), Fit.Within, false);
        return image;
    }

    public static Sprite? Sprite(string? path) => string.IsNullOrEmpty(path) ? null : ABResourceLoadFactory.Load<Sprite>(path);

    public static Label Part(SceneObject piece, string name) => piece.GetAll<Label>().First(label => label.Object.Name == name);

    static SceneObject Place(SceneObject thing, Vector2 at, Vector2 size)
    {
        (thing.Size, thing.AnchoredPosition) = (size, at);
        return thing;
    }
}

/// <summary>Turns by the same angle in every frame, however long that took: it shows that frames go on, and how evenly.</summary>
sealed class InfinityRotate : Component, IUpdate
{
    public float RotAdd { get; set; } = -2;

    public void Update() => Object.Turn = (Object.Turn + RotAdd) % 360;
}
