namespace TekaNetwork;

/// <summary>Says what follows when a step of the boot has ended.</summary>
abstract class CustomStartup
{
    public abstract void Start();
}

/// <summary>Stops at the title, unless the player is on her way in already.</summary>
sealed class AutomaticStartup : CustomStartup
{
    public override void Start()
    {
        StartupSequence boot = StartupSequence.Instance;
        if (boot.ApplicationConnectionState == StartupSequence.State.CanLogin && (StartupSequence.NeedResults || !TutorialManager.TutorialCleared))
            boot.WantLogin = true;
        if (boot.ServiceOpen && (boot.WantLogin || boot.ApplicationConnectionState > StartupSequence.State.CanLogin))
            boot.Login();
        else
            StartupSequence.ShowFallback();
    }
}

sealed class UserCalledStartup : CustomStartup
{
    public override void Start() => StartupSequence.Instance.Login();
}
