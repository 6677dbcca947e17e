namespace TekaFirebaseApi;

/// <summary>Where things are on a server, and the headers of a call.</summary>
public static class Routes
{
    public const string ContentType = "application/json;charset=utf-8";
    public const string AuthorizationHeader = "Authorization", Bearer = "Bearer ", SignatureHeader = "x-veltmoore-signature";

    /// <summary>POST, with the records of <see cref="SignIn"/>.</summary>
    public const string SignInAnonymously = "/sign-in/anonymous", SignInWithCustomToken = "/sign-in/custom-token", RenewToken = "/sign-in/renew";

    /// <summary>POST, signed, to this path followed by a region, a slash and the function's name. A server answers for every region.</summary>
    public const string Functions = "/functions/";

    public const string Region = "us-central1";

    /// <summary>The bucket of the server's files.</summary>
    public const string Bucket = "paper-lanterns";

    /// <summary>GET, with a bearer token, at this path followed by a file's place in the server's storage folder. 404 says that there is none.</summary>
    public const string Storage = "/storage/" + Bucket + "/";

    public const string BundleVersion = "20200109.00";

    /// <summary>The place of the bundles and their manifest in the storage folder.</summary>
    public const string Archives = "Teka/archives/" + BundleVersion + "/and/";

    public static string Function(ApiName call) => $"{Functions}{Region}/{call.ToApiDefine().name}";

    /// <summary>The call that a path names, if it names one.</summary>
    public static ApiName? CallAt(string path) =>
        path.StartsWith(Functions, StringComparison.Ordinal) && path[Functions.Length..].Split('/') is [{ Length: > 0 }, var function]
            ? ApiNameExtensions.FromFunction(function)
            : null;
}
