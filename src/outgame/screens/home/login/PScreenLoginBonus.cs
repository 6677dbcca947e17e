namespace Outgame.UI.Screens;

sealed class PScreenLoginBonus : DialogProperties
{
    public enum Status { Reset, Enter, Loop, Exit }

    /// <summary>The house lights go out: the heroine who brings the prize must not be seen sitting behind herself.</summary>
    public PScreenLoginBonus() => (fadeColor, fadeTime) = (new(0.06f, 0.06f, 0.16f, 0.97f), 0.25f);

    public LoginBonus LoginBonus = null!;
    public LoginBonusPrize LoginBonusPrize = null!;
    public Character Character = null!;

    /// <summary>Runs when no prize is left to show.</summary>
    public Action? EndLoginBonusCallback;

    /// <summary>The player has asked to leave this page.</summary>
    public bool EndPage;

    /// <summary>For the home: the news are not to follow this time.</summary>
    public bool IsDisableOpenNews;

    /// <summary>Today's stamp is dry, so the page may be left.</summary>
    public bool IsCloseScreen;

    public Status State;
}
