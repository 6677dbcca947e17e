/*
 * Builds the same battle picture each time from the game's own templates, as a steady load for
 * timing. Make hangs a place with figures and scraps, two sheets, two controls and the cards under
 * one root, and lets time pass before it hands them out. Objects and parts are looked up by name
 * and used without a check, so a renamed child or asset breaks it here.
 */
using System.Numerics;

namespace Bench;

/// <summary>A full battle screen: five figures, ten cards, two hundred particles and forty texts.</summary>
sealed class BattleScene
{
    const int Cards = 10, Scraps = 200;

    static readonly string[] figures = ["avrel", "ink-slime", "armour", "crow", "thief"], pictures = ["slash", "guard", "power", "broken-plate", "battle-lady"];

    static readonly (string Label, string Text)[] texts =
        [("nameText", "スラッシュ"), ("costValue", "1"), ("typeText", "オフェンス"), ("description", "敵1体に\n<color=offence><size=68>6</size></color>ダメージを与える")];

    BattleScene(SceneObject root) => Root = root;

    public SceneObject Root { get; }

    /// <summary>Stands after a second of game time.</summary>
    public static BattleScene Make()
    {
        var root = new SceneObject("battle") { Size = Screen.Size };
        root.Add<Canvas>();
        SceneObject place = Add("places", "rotten-shelves", root, default), stage = place.Find("content")!;
        for (int i = 0; i < figures.Length; i++)
        {
            Puppet figure = new SceneObject(figures[i], stage) { AnchoredPosition = new(-640 + 320 * i, 20), Size = new(360) }.Add<Puppet>();
            (figure.Figure, figure.FacesLeft) = (Assets.Load<Figure>("figures", figures[i]), i > 0);
        }
        Particles flying = new SceneObject("scraps", place).Add<Particles>();
        (flying.Burst, flying.Life, flying.Shape, flying.Area, flying.Speed) = (Scraps, 1000, EmitterShape.Rectangle, new(1800, 900), 0);
        flying.Play();
        foreach (var (picture, height) in (ReadOnlySpan<(string, float)>)[("front", Screen.Size.Y), ("bar", 56)])
        {
            // The front fills the height and gets offset 0. On a height of 1080 the bar gets (1080
            // - 56) / 2 = 512, which puts its upper edge at the screen's.
            var sheet = new SceneObject(picture, root) { Size = new(Screen.Size.X, height), AnchoredPosition = new(0, (Screen.Size.Y - height) / 2) };
            sheet.Add<Image>().Sprite = Assets.Load<Sprite>("stage", picture);
        }
        Add("battle", "energy", root, new(-734, -360));
        Add("battle", "end-turn", root, new(716, -344));
        for (int i = 0; i < Cards; i++)
        {
            // The ten cards make a fan: positions run from -500 to 490 and turns from 4 to -5.
            SceneObject card = Add("cards", "face", root, new(-500 + 110 * i, -400));
            (card.Turn, card.Scale) = (4 - i, new(230f / 720));
            card.Find("artwork")!.Get<Image>()!.Sprite = Assets.Load<Sprite>("cards", pictures[i % pictures.Length]);
            foreach (var (label, text) in texts)
                card.Find(label)!.Get<Label>()!.Text = text;
        }
        // Bitmaps.Of takes over places and the number of particles once, so these steps have to
        // come before it.
        for (int i = 0; i < 60; i++)
            Frame.Step(1 / 60.0);
        return new(root);
    }

    /// <summary>
    /// A position of (0, 0) equals default and keeps the place that the template gives.
    /// </summary>
    static SceneObject Add(string bundle, string asset, SceneObject parent, Vector2 position)
    {
        SceneObject made = Assets.Load<Template>(bundle, asset)!.Make(parent);
        if (position != default)
            made.AnchoredPosition = position;
        return made;
    }
}
