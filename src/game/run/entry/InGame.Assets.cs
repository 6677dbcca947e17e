/*
 * Loads sprites and voice clips from the asset paths in the data models and hands them to those
 * models; it also applies the sound settings.
 */
namespace Teka;

static partial class InGame
{
    /// <summary>Gives the models of the game's data the pictures and voices of this run.</summary>
    public static void UpdateAssetReferences()
    {
        // Each kind is named by itself because Load needs its type: a new kind of ability
        // container gets no artwork until it has a line here.
        Load<CardModel>();
        Load<CharacterSkillModel>();
        Load<PotionModel>();
        Load<RelicModel>();
        Load<ArmorModel>();
        Load<EnchantModel>();
        Load<WeaponModel>();
        Load<AccessoryModel>();
        Load<PowerModel>();
        Load<StatusModel>();
        // Happenings take two sprites, icon and story art, so the helper with its single artwork
        // does not serve them.
        foreach (HappeningModel happening in DatabaseManager.GetAll<HappeningModel>())
            happening.UpdateAssetReference(ABResourceLoadFactory.Load<Sprite>(happening.IconAssetPath), ABResourceLoadFactory.Load<Sprite>(happening.StoryArtAssetPath));
        // The clip depends on the hero of the run, so GameModel must be set beforehand; without it
        // the clips are loaded for EHero.Any.
        foreach (VoiceModel voice in DatabaseManager.GetAll<VoiceModel>())
            voice.UpdateAssetReference(VoiceActor.LoadClip(voice.VoiceAssetPath, GameModel?.Hero ?? EHero.Any));

        static void Load<T>() where T : AbilityContainerModel
            => DatabaseManager.GetAll<T>().ForEach(model => model.UpdateAssetReference(ABResourceLoadFactory.Load<Sprite>(model.ArtworkAssetPath)));
    }

    /// <summary>Applies the volumes that the player has set.</summary>
    public static void InitializeGameSettings() => SoundSettings.Apply();
}
