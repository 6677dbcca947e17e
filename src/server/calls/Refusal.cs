/*
 * Stops a call by exception, carrying the error code and HTTP status; inside Desk.Act it leaves
 * before the commit.
 */
using System.Diagnostics.CodeAnalysis;

namespace Server;

/// <summary>Ends a call with an error code. Whatever the call had changed is undone.</summary>
sealed class Refusal(ApiErrorCode code, string why) : Exception(why)
{
    public Refusal(string why) : this(ApiErrorCode.BadRequest, why) { }

    public ApiErrorCode Code => code;

    /// <summary>
    /// The arms are tried in order, so the 401 and 403 codes must precede the range; codes from
    /// Internal upward give 409.
    /// </summary>
    public int Status { get; private init; } = code switch
    {
        ApiErrorCode.Unauthorized => 401,
        ApiErrorCode.InvalidDevice or ApiErrorCode.UserDisabled => 403,
        < ApiErrorCode.Internal => 400,
        _ => 409,
    };

    public static void Unless([DoesNotReturnIf(false)] bool holds, string why, ApiErrorCode code = ApiErrorCode.BadRequest)
    {
        if (!holds)
            throw new Refusal(code, why);
    }

    public static Refusal NotFound() => new("there is no such thing") { Status = 404 };
}
