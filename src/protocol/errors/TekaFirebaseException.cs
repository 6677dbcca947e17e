using System.Globalization;
using static TekaFirebaseWrapper.ApiErrorCode;

namespace TekaFirebaseWrapper;

/// <summary>The one way in which a call to the server fails.</summary>
public class TekaFirebaseException : Exception
{
    /// <summary>What the server inside the game says, with <see cref="Internal"/>, when the player's own disk is at fault.</summary>
    public const string Unwritable = "the store cannot be written";

    public TekaFirebaseException(ApiErrorCode errorCode, Exception cause) : base(cause.Message, cause) => ErrorCode = errorCode;

    public TekaFirebaseException(ApiErrorCode errorCode, string message) : base(message) => ErrorCode = errorCode;

    /// <exception cref="FormatException">The body holds no message.</exception>
    public TekaFirebaseException(ErrorResponseBody body) : base(body.error?.message ?? throw new FormatException("an error without a message")) =>
        ErrorCode = ParseErrorCode(Message);

    public ApiErrorCode ErrorCode { get; }

    public bool IsOfHerDisk => ErrorCode == Internal && Message.EndsWith(Unwritable, StringComparison.Ordinal);

    public ApiErrorSeverityLevel ErrorSeverityLevel => GetErrorSeverityLevel(ErrorCode);

    /// <summary>The failure itself if it is of this kind, else <see cref="Unknown"/> around it.</summary>
    public static TekaFirebaseException From(Exception failure) => failure as TekaFirebaseException ?? new(Unknown, failure);

    public static ApiErrorCode ParseErrorCode(string message)
    {
        int end = message.StartsWith('-') ? 1 : 0;
        while (end < message.Length && char.IsAsciiDigit(message[end]))
            end++;
        return int.TryParse(message.AsSpan(0, end), CultureInfo.InvariantCulture, out int code) && Enum.IsDefined((ApiErrorCode)code) ? (ApiErrorCode)code
            : ParseError;
    }

    public static ApiErrorSeverityLevel GetErrorSeverityLevel(ApiErrorCode errorCode) =>
        errorCode is NetworkError or Unauthorized or UnderMaintenance or EndMaintenance or UserDisabled or InvalidDevice or RegisteredUser
            ? ApiErrorSeverityLevel.Reconnection
            : ApiErrorSeverityLevel.Default;
}
