using System.Text.Json;

namespace TekaFirebaseWrapper;

/// <summary>The body of every answer whose status is not 200.</summary>
public class ErrorResponseBody
{
    public Error? error;

    public class Error
    {
        /// <summary>Begins with the error's code. The client reads nothing else.</summary>
        public string? message;

        public string? status;
        public JsonElement? details;
    }
}
