/*
 * Shapes the bodies of the calls that sign a device in, register and log in a user, check the
 * terms and move an account. Each static class stands for one call, and its nested classes are
 * what is sent and answered. A move takes two calls: GenerateTakeoverId answers with a
 * takeover_id, and Takeover sends one together with a password hash and gets a uid.
 */
using TekaFirebaseWrapper;

namespace TekaFirebaseApi;

/// <summary>The one function that needs no token: it tells the server which key this program signs with.</summary>
public static class GetCustomToken
{
    public class Request
    {
        public string? uid, device_id;
        public Platform.Id platform_id = Platform.GetId();
        public string? app_version = ApplicationVersion.Version;
        public string? public_key = Signature.Instance.GetPublicKeyAsBase64();
    }

    public class Response
    {
        public string? token;
    }
}

public static class IsUserRegistered
{
    public class Response
    {
        public bool exists;
    }
}

public static class UserRegister
{
    public class Request
    {
        public string? name;
    }

    public class Response
    {
        public User? user;
    }
}

public static class Login
{
    public class Response
    {
        public User? user;

        /// <summary>What this login granted: a bonus's id, and the day reached in it.</summary>
        public OrderedDictionary<int, int>? login_bonus;
    }
}

public static class ValidateTermsVersion
{
    public class Responce
    {
        public bool was_changed_terms;
    }
}

public static class GenerateTakeoverId
{
    public class Request
    {
        public string? password_hash;

        /// <summary>
        /// Write-only, so the plain password is not kept: setting it leaves only its keyed hash in
        /// password_hash. Takeover hashes in the same way, so equal passwords match only under the
        /// same TakeoverPasswordKey.
        /// </summary>
        [Ignore]
        public string Password { set => password_hash = HashUtility.HashTakeoverPassword(value); }
    }

    public class Response
    {
        public string? takeover_id;
    }
}

public static class Takeover
{
    public class Request
    {
        public string? takeover_id, device_id, password_hash;
        public Platform.Id platform_id = Platform.GetId();

        [Ignore]
        public string Password { set => password_hash = HashUtility.HashTakeoverPassword(value); }
    }

    public class Response
    {
        public string? uid;
    }
}
