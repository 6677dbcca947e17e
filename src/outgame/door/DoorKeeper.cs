/*
 * Gives a run begun at the stage door its volumes and its settings sheet, which is made when first
 * opened and reused as long as it exists.
 */
namespace Teka.Theatre;

/// <summary>Answers the runs that begin at the stage door.</summary>
class DoorKeeper : Rehearsal
{
    VolumeSheet? sheet;

    public override Volumes Volumes => new(SoundSettings.Share(SoundSettings.BGM), SoundSettings.Share(SoundSettings.SE), SoundSettings.Share(SoundSettings.Voice));

    public override void OpenSettings()
    {
        if (!sheet.Exists())
            sheet = Assets.Load<Template>("stage", "volumes")?.Make<VolumeSheet>(GameView.CanvasTransform);
        sheet?.Open();
    }
}
