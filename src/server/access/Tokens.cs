using System.Collections.Concurrent;
using System.Text.Json;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;

namespace Server;

/// <summary>What a token says: who she is, on which device (its hash), and with which key that program signs.</summary>
sealed record Pass(string Uid, string Device, string PublicKey)
{
    public SignatureCheck? Key => field ??= SignatureCheck.Of(PublicKey);
}

/// <summary>What a token is good for, and how long.</summary>
sealed record Purpose(string Audience, long Lifetime)
{
    public static readonly Purpose SignIn = new("sign-in", 5 * Days.Minute), Calls = new("calls", Days.Hour), Renewal = new("renewal", 30 * Days.Day);
}

/// <summary>Signed tokens. The server remembers none that it issues, so they outlive its restart.</summary>
sealed class Tokens(byte[] secret)
{
    const int mostRemembered = 10_000;

    readonly JsonWebTokenHandler handler = new() { SetDefaultTimesOnTokenCreation = false };
    readonly SigningCredentials credentials = new(new SymmetricSecurityKey(secret), SecurityAlgorithms.HmacSha256);

    /// <summary>Reading a token and its key costs more than all the rest of a call.</summary>
    readonly ConcurrentDictionary<string, Content> genuine = [];

    public string Issue(Pass pass, Purpose purpose, long now) => handler.CreateToken(
        JsonSerializer.Serialize(new
        {
            sub = pass.Uid,
            aud = purpose.Audience,
            exp = (now + purpose.Lifetime) / 1000,
            device = pass.Device,
            key = pass.PublicKey
        }), credentials);

    public Pass Read(string? token, Purpose purpose, long now)
    {
        Content? content = string.IsNullOrEmpty(token) ? null : genuine.GetValueOrDefault(token) ?? Verify(token);
        Refusal.Unless(content?.Audience == purpose.Audience && now < content.ExpiresAt, "the token is missing, false or expired", ApiErrorCode.Unauthorized);
        return content.Pass;
    }

    Content? Verify(string token)
    {
        // Audience and expiry are judged at every use, by the server's own clock.
        TokenValidationResult result = handler.ValidateTokenAsync(token, new TokenValidationParameters
        {
            IssuerSigningKey = credentials.Key,
            ValidAlgorithms = [credentials.Algorithm],
            ValidateIssuer = false,
            ValidateAudience = false,
            ValidateLifetime = false,
        }).GetAwaiter().GetResult();
        if (result is not { IsValid: true, SecurityToken: JsonWebToken read })
            return null;
        if (genuine.Count >= mostRemembered)
            genuine.Clear();
        var pass = new Pass(read.Subject, read.GetPayloadValue<string>("device"), read.GetPayloadValue<string>("key"));
        return genuine[token] = new Content(pass, read.Audiences.Single(), read.GetPayloadValue<long>("exp") * 1000);
    }

    sealed record Content(Pass Pass, string Audience, long ExpiresAt);
}
