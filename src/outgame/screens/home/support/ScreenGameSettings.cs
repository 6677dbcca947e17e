/*
 * Edits the stored game settings in two ways. The volume sliders write and apply each step at once
 * through Heard, while the two stamina options are read from their controls when the dialog goes,
 * just before everything is saved.
 */
using TekaNetwork;

namespace Outgame.UI.Screens;

sealed class PScreenGameSettings : DialogProperties
{
    public GameSettings Settings = null!;
    public Skin? Skin;
}

/// <summary>Volumes are heard while their sliders move. Everything is saved when the dialog goes.</summary>
sealed class ScreenGameSettings : DialogController<PScreenGameSettings>
{
    [Authored(Required = true)] WidgetSlider BGM = null!, SE = null!, Voice = null!, BPUsage = null!;
    [Authored(Required = true)] Toggle BPShortage = null!;
    [Authored(Required = true)] Label SkinName = null!;
    [Authored(Required = true)] Button SkinButton = null!;

    GameSettings Settings => Properties.Settings;

    protected override void OnCreate()
    {
        BGM.Callback = Heard(step => Settings.BGM = step);
        SE.Callback = Heard(step => Settings.SE = step);
        Voice.Callback = Heard(step => Settings.Voice = step);
    }

    protected override void OnPropertiesSet()
    {
        SkinButton.UnlockButton(false);
        SkinName.Text = Properties.Skin?.GetCurrent()?.Name ?? "";
        BGM.Set(Settings.BGM);
        SE.Set(Settings.SE);
        Voice.Set(Settings.Voice);
        BPUsage.Set(Settings.BPUsage);
        BPShortage.IsOn = Settings.BPConfirmation;
    }

    protected override void CheckProperties()
    {
        (Settings.BPUsage, Settings.BPConfirmation) = (BPUsage.Get(), BPShortage.IsOn);
        LocalDataStorage.Instance.Save(Settings);
    }

    /// <summary>
    /// Wraps a setter for a slider. The step is stored first because the calls after it are handed
    /// no value; a running dungeon has its own settings to set up again.
    /// </summary>
    static Action<int> Heard(Action<int> store) => step =>
    {
        store(step);
        StartupSequence.EarlyInit();
        if (global::Teka.InGame.isInDungeon)
            global::Teka.InGame.InitializeGameSettings();
    };
}
