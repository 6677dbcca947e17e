namespace TekaFirebaseWrapper;

/// <summary>Why a call failed. The negative codes are the client's own; the server's message begins with one of the others.</summary>
public enum ApiErrorCode
{
    Canceled = -101,
    NetworkError = -100,

    /// <summary>The server's message begins with no code of this list.</summary>
    ParseError = -2,
    Unknown = -1,
    Unauthorized = 4100,
    BadRequest = 4200,
    NameLength = 4201,
    NameRange = 4202,
    NgWord = 4203,
    Internal = 5100,
    Expired = 5200,
    UnderMaintenance = 5300,
    EndMaintenance = 5301,
    UserDisabled = 5303,

    /// <summary>The account has moved to another device. The client wipes itself on this one.</summary>
    InvalidDevice = 5304,
    RegisteredUser = 5305,
    TryAgain = 5306,
    FailedTakeover = 5307,
    UserUnregistered = 5308,
    NeedAppUpdate = 5309,
}

public enum ApiErrorSeverityLevel
{
    Default,

    /// <summary>The session ends and has to be brought up again.</summary>
    Reconnection,
}
