namespace Outgame.UI.Error;

/// <summary>What the screen manager is to do about a failure.</summary>
sealed class CommError(CommError.ErrorType type)
{
    public enum ErrorType
    {
        /// <summary>Back to the title, with the notice.</summary>
        Critical = 0,

        /// <summary>Only the notice.</summary>
        Warning = 1,

        /// <summary>Back to the title without a word.</summary>
        SilentCritical = 2,

        /// <summary>The text popup, which tells the player to start anew.</summary>
        NeedRestart = 3,

        /// <summary>The notice, and the boot learns that the connection is lost.</summary>
        NeedResend = 4,
    }

    public ErrorType Type { get; set; } = type;

    /// <summary>The run that was broken off cannot be continued.</summary>
    public bool NeedSaveDelete { get; set; }

    /// <summary>Another device has taken the account over: this one forgets it.</summary>
    public bool NeedAccountDelete { get; set; }

    public bool NeedOpenStore { get; set; }

    /// <summary>The player has to log in again by her own press.</summary>
    public bool NeedRestart { get; set; }
}
