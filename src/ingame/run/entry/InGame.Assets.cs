namespace Teka;

static partial class InGame
{
    /// <summary>Reads what every run needs, so that none waits for it. Another thread does this, so it touches no scene.</summary>
    public static void ReadAhead()
    {
        foreach (string bundle in (string[])["Prefabs", VFX.Bundle])
            foreach (Template template in ABResourceLoadFactory.LoadAll<Template>(bundle))
                template.Prepare();
        ABResourceLoadFactory.LoadAll<Sound>(SFX.Bundle);
        ABResourceLoadFactory.Load<SfxSheet>(SFX.SheetPath);
        ABResourceLoadFactory.Load<BgmSheet>(BGM.DefaultSheet);
        ABResourceLoadFactory.Load<DamageVfxSheet>(VFX.SheetPath);
    }

    /// <summary>Gives the models of the game's data the pictures and voices of this run.</summary>
    public static void UpdateAssetReferences()
    {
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
        foreach (HappeningModel happening in DatabaseManager.GetAll<HappeningModel>())
            happening.UpdateAssetReference(ABResourceLoadFactory.Load<Sprite>(happening.IconAssetPath), ABResourceLoadFactory.Load<Sprite>(happening.StoryArtAssetPath));
        foreach (VoiceModel voice in DatabaseManager.GetAll<VoiceModel>())
            voice.UpdateAssetReference(VoiceActor.LoadClip(voice.VoiceAssetPath, GameModel?.Hero ?? EHero.Any));

        static void Load<T>() where T : AbilityContainerModel
            => DatabaseManager.GetAll<T>().ForEach(model => model.UpdateAssetReference(ABResourceLoadFactory.Load<Sprite>(model.ArtworkAssetPath)));
    }

    /// <summary>Applies the volumes that the player has set.</summary>
    public static void InitializeGameSettings()
    {
        Volumes volumes = Home.Current.Volumes;
        BGM.SetVolume(volumes.Music);
        SFX.SetVolume(volumes.Sounds);
        VoiceActor.SetVolume(volumes.Voices);
    }
}
