namespace TekaFirebaseApi;

/// <summary>
/// The steps around <see cref="GetCustomToken"/>. They travel like functions, at the paths of <see cref="Routes"/>; nothing in their headers is checked.
/// </summary>
public static class SignIn
{
    /// <summary>Makes a user id and binds it to the device.</summary>
    public static class Anonymous
    {
        public class Request
        {
            public string? device_id;
        }

        public class Response
        {
            public string? uid;

            /// <summary>It is no new user: the server inside the game has given back the account of its data folder.</summary>
            public bool restored;
        }
    }

    /// <summary>Trades the token of <see cref="GetCustomToken"/> for <see cref="Tokens"/>.</summary>
    public static class CustomToken
    {
        public class Request
        {
            public string? token;
        }
    }

    /// <summary>Trades a refresh token for new <see cref="Tokens"/>.</summary>
    public static class Renew
    {
        public class Request
        {
            public string? refresh_token;
        }
    }

    public class Tokens
    {
        public string? uid;

        /// <summary>What every call carries as its bearer token.</summary>
        public string? id_token;

        public string? refresh_token;

        /// <summary>Seconds until the id token expires.</summary>
        public int expires_in;
    }
}
