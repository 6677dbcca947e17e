/*
 * Keeps one figure for the heroine and moves it from cell to cell. Assert builds it on first need
 * and again once the old one no longer exists, so callers never create it themselves. Floor plays
 * the leaving animation, calls PlaceAt and then plays the arrival. The parts are kept in static
 * fields that Assert fills together.
 */
namespace Teka.DungeonMap;

/// <summary>The heroine's figure on the map.</summary>
static class HeroMarker
{
    const string TemplatePath = "Prefabs/DungeonMapCharacter";

    /// <summary>Above the cells.</summary>
    const int Order = 20;

    static SceneObject? markerRoot;
    static Animator? playerMapAnimaion;
    static Particles? inEffect, outEffect;
    static SceneObject? character;

    /// <summary>
    /// Clearing the root is enough: the next Assert builds a new figure, for the new run's heroine,
    /// and overwrites the other fields.
    /// </summary>
    static HeroMarker() => RunScope.OnReset(() => markerRoot = null);

    public static SceneObject? MarkerObj
    {
        get
        {
            // Reading this can create the figure; it gives null while there is no dungeon view or
            // template.
            Assert();
            return character.Exists() ? character : null;
        }
    }

    public static void PlaceAt(IDungeonCell? cell)
    {
        if (cell?.GetHeroAnchor() is not { } anchor || !Assert())
            return;
        // Hung under the anchor first to take over its frame and position, then moved to the
        // floor's lines, so it is no longer a child of the cell. Without a current floor view it
        // stays on the anchor.
        markerRoot!.SetParent(anchor, keepPlace: false);
        (markerRoot.AnchorMin, markerRoot.AnchorMax, markerRoot.Size, markerRoot.Pivot) = (anchor.AnchorMin, anchor.AnchorMax, anchor.Size, anchor.Pivot);
        markerRoot.LocalPosition = default;
        markerRoot.Scale = Vector2.One;
        if ((Floor.GetCurrent()?.RawView as FloorView)?.Lines is { } lines)
            markerRoot.SetParent(lines);
        // Set again, as a change of parent can alter the local scale.
        markerRoot.Scale = Vector2.One;
        markerRoot.MoveToFront();
        markerRoot.Switch(true);
        character.Turn(true);
    }

    public static void CharaOutAnimation() => Play("CharaOut", outEffect);

    public static void CharaInAnimation() => Play("CharaIn", inEffect);

    static void Play(string state, Particles? effect)
    {
        // An inactive animator is skipped, but the effect plays regardless.
        if (playerMapAnimaion is { IsActive: true })
            playerMapAnimaion.Play(state);
        if (effect.Exists())
            effect.Play();
    }

    static bool Assert()
    {
        if (markerRoot.Exists())
            return true;
        // False means nothing was built and no field changed, so a later call can try again.
        if (Dungeon.InstanceView is not { } view || ABResourceLoadFactory.Load<Template>(TemplatePath)?.Make(view.Object) is not { } made)
            return false;
        markerRoot = made;
        SceneObject? group = made.Find("AnimatorGroup");
        playerMapAnimaion = group?.Get<Animator>();
        SortingLayerManager.SetSortingLayer(group?.Get<Canvas>(), ESortingLayer.Default, true, Order);
        inEffect = made.Find("FX_InEffect")?.Get<Particles>();
        outEffect = made.Find("FX_OutEffect")?.Get<Particles>();
        character = made.GetBelow<MapFigure>()?.Object;
        made.GetBelow<MapFigure>()?.Show(Player.Hero?.HeroType ?? EHero.Avrel);
        return true;
    }
}

/// <summary>Shows the heroine of the run among all of them.</summary>
class MapFigure : Component
{
    [Authored] SceneObject? avrel, nimsa, ostrel;

    public void Show(EHero hero)
    {
        nimsa.Turn(hero == EHero.Nimsa);
        ostrel.Turn(hero == EHero.Ostrel);
        // The fallback for any other hero, so exactly one figure is on.
        avrel.Turn(hero is not (EHero.Nimsa or EHero.Ostrel));
    }
}
