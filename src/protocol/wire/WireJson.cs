using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using TekaFirebaseWrapper;

namespace TekaFirebaseApi;

/// <summary>Keeps a member of a record off the wire.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IgnoreAttribute : Attribute;

/// <summary>
/// The one codec of client and server. Every member is written, as null if it has no value; an integer outside a map travels in a typed wrapper.
/// All reading throws <see cref="JsonException"/>, and nothing else, at bytes that are not what was asked for.
/// </summary>
public static class WireJson
{
    /// <summary>How the inside of a map is written: nothing is wrapped. It reads all that the wire's form does, and serves for storing records.</summary>
    public static JsonSerializerOptions Plain { get; } = Options(wrapsIntegers: false);

    static readonly JsonSerializerOptions wrapped = Options(wrapsIntegers: true);

    public static byte[] WriteRequest(object? request) => Envelope(Encoding.UTF8.Preamble, "data", request);

    public static byte[] WriteResult(object? result) => Envelope([], "result", result);

    public static byte[] WriteError(ApiErrorCode code, string description) => JsonSerializer.SerializeToUtf8Bytes(
        new ErrorResponseBody { error = new() { message = $"{(int)code} {description}", status = code.ToString() } }, Plain);

    /// <returns>Null where the call was sent without a request.</returns>
    public static T? ReadRequest<T>(ReadOnlySpan<byte> body) where T : class => Read<RequestBody<T>>(body).data;

    /// <inheritdoc cref="ReadRequest{T}"/>
    public static object? ReadRequest(ReadOnlySpan<byte> body, Type request) => ((IRequestBody)Read(body, typeof(RequestBody<>).MakeGenericType(request))).Request;

    public static T ReadResult<T>(ReadOnlySpan<byte> body) where T : class =>
        Read<SuccessResponseBody<T>>(body).result ?? throw new JsonException("an answer without a result");

    public static TekaFirebaseException ReadError(ReadOnlySpan<byte> body) =>
        Read<ErrorResponseBody>(body) is { error.message: not null } error ? new(error) : throw new JsonException("an error without a message");

    static T Read<T>(ReadOnlySpan<byte> body) where T : class => (T)Read(body, typeof(T));

    static object Read(ReadOnlySpan<byte> body, Type type) =>
        JsonSerializer.Deserialize(body.StartsWith(Encoding.UTF8.Preamble) ? body[Encoding.UTF8.Preamble.Length..] : body, type, Plain)
        ?? throw new JsonException("an empty body");

    static byte[] Envelope(ReadOnlySpan<byte> mark, string member, object? value)
    {
        var bytes = new MemoryStream();
        bytes.Write(mark);
        using (var writer = new Utf8JsonWriter(bytes, new JsonWriterOptions { Encoder = wrapped.Encoder, SkipValidation = true }))
        {
            writer.WriteStartObject();
            writer.WritePropertyName(member);
            JsonSerializer.Serialize(writer, value, wrapped);
            writer.WriteEndObject();
        }
        return bytes.ToArray();
    }

    static JsonSerializerOptions Options(bool wrapsIntegers) => new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { Contract } },
        Converters = { new ValueConverters(wrapsIntegers), new MapConverters() },
    };

    static void Contract(JsonTypeInfo record)
    {
        if (record.Kind != JsonTypeInfoKind.Object)
            return;
        foreach (JsonPropertyInfo member in record.Properties.Where(member => member.AttributeProvider?.IsDefined(typeof(IgnoreAttribute), true) == true).ToList())
            record.Properties.Remove(member);

        // What a request fills in when it is made is the sender's: a key that was left out must not become the reader's own.
        if (record.Type is { Name: "Request", IsNested: true } request)
            record.CreateObject = () => RuntimeHelpers.GetUninitializedObject(request);
    }

    interface IRequestBody
    {
        object? Request { get; }
    }

    class RequestBody<T> : IRequestBody
    {
        public T? data;

        object? IRequestBody.Request => data;
    }

    class SuccessResponseBody<T>
    {
        public T? result;
    }
}
