namespace TekaFirebaseApi;

public static class CheckMasterData
{
    public class Response
    {
        /// <summary>The password of the client's cache.</summary>
        public string? key;

        /// <summary>Each table's name, and its <see cref="MasterPayload.Digest"/>.</summary>
        public OrderedDictionary<string, string>? json;
    }
}

public static class GetMasterData
{
    public class Request
    {
        /// <summary>The names of the tables that are wanted.</summary>
        public List<string>? json;
    }

    public class Response
    {
        public string? key;

        /// <summary>Each table's name, and its <see cref="MasterPayload.Pack"/>.</summary>
        public OrderedDictionary<string, string>? json;
    }
}
