using Teka.Theatre;

namespace Teka.Encounters;

/// <summary>
/// The screen of an encounter. The picture behind it may stand for a whole place of layers that move against each other; that is set up then.
/// </summary>
class EncounterView : GameSectionView
{
    [Authored] Button? leaveButton;
    [Authored] Image? backgroundImage;
    /// <summary>Under it places are set up.</summary>
    [Authored] SceneObject? scenery;
    /// <summary>Moves with the place.</summary>
    [Authored] BackdropLayer? foreground;
    [Authored] List<Place> places = [];

    Place? place;

    public Button? LeaveButton => leaveButton;

    public void SetBackgroundImage(Sprite? sprite)
    {
        backgroundImage.Picture(sprite);
        if (scenery.Exists() && (places.Find(place => place.Picture == sprite) ?? places.FirstOrDefault()) is { } wanted)
            SetUp(wanted);
    }

    public void SetBackgroundImage(EBackgroundType type) => SetBackgroundImage(Dungeon.GetBackgroundImage(type));

    void SetUp(Place wanted)
    {
        if (wanted == place)
            return;
        place = wanted;
        foreach (SceneObject before in scenery!.Children.ToList())
            before.Destroy();
        wanted.Layers?.Make<Backdrop>(scenery)?.Carry(foreground);
    }
}

/// <summary>A place for which a picture stands.</summary>
class Place
{
    [Authored] public Sprite? Picture { get; set; }
    [Authored] public Template? Layers { get; set; }
}
