/*
 * Holds a call's headers and raw body, and parses only on request. The signature is checked over
 * the same bytes that Read deserializes.
 */
using System.Text.Json;

namespace Server;

/// <summary>A request as it arrived. Nothing in it has been checked.</summary>
sealed class Letter(IEnumerable<KeyValuePair<string, string>> headers, byte[] body)
{
    public string? Token =>
        Header(Routes.AuthorizationHeader) is { } value && value.StartsWith(Routes.Bearer, StringComparison.Ordinal) ? value[Routes.Bearer.Length..] : null;

    public bool IsSignedBy(SignatureCheck? key) => key != null && key.Verifies(body, Header(Routes.SignatureHeader));

    public T Read<T>() where T : class => (T)Read(typeof(T));

    public object Read(Type request)
    {
        try
        {
            // A null result and malformed JSON both end as a bad request.
            return WireJson.ReadRequest(body, request) ?? throw new Refusal("the request is missing");
        }
        catch (JsonException)
        {
            throw new Refusal("the request is unreadable");
        }
    }

    /// <summary>
    /// Without a match the default pair yields null; of repeated headers, the first counts.
    /// </summary>
    string? Header(string name) => headers.FirstOrDefault(header => header.Key.Equals(name, StringComparison.OrdinalIgnoreCase)).Value;
}
