using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static System.Net.HttpStatusCode;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>The response to a request.</summary>
/// <param name="Code">An HTTP status, or 0 if the connection failed or the response was incomplete.</param>
public readonly record struct RemoteResponse(long Code, string Text)
{
    public bool IsOk => Code == (long)OK;

    /// <summary>Deserializes the content of a response with the status 200 (OK). Throws for any other status.</summary>
    /// <param name="errorMessage">A more detailed error message than the response itself provides.</param>
    public T Read<T>(string? errorMessage = null) => Code switch
    {
        (long)OK => JSON.Deserialize<T>(Text)
            ?? throw new JsonSerializationException("The server returned an empty response"),
        (long)Unauthorized => throw new UnknownTokenException(),
        0 => throw new UnreachableServerException(errorMessage ?? ToString()),
        _ => throw new HttpRequestException(errorMessage ?? ToString()),
    };

    /// <summary>
    /// Like <see cref="Read"/>, but throws an <see cref="UnprocessableEntityException"/> if the server reports
    /// validation errors.
    /// </summary>
    public T ReadValidated<T>(string? errorMessage = null)
    {
        if (Code != (long)UnprocessableEntity) return Read<T>(errorMessage);

        var errors = JSON.Deserialize<JObject>(Text)?["errors"] as JObject;
        throw new UnprocessableEntityException(errors ?? []);
    }

    public override string ToString() => $"Code: {Code}, Text: {Text}";
}

/// <summary>Thrown when the server rejects the token.</summary>
public sealed class UnknownTokenException : UnauthorizedAccessException;

/// <summary>Thrown when the server did not return a complete response.</summary>
public sealed class UnreachableServerException(string message) : HttpRequestException(message);

/// <summary>Thrown when the server rejects the content of a request.</summary>
/// <param name="errors">The errors, keyed by the name of the invalid field.</param>
public sealed class UnprocessableEntityException(JObject errors) : Exception(errors.ToString(Formatting.None))
{
    public JObject errors => errors;
}
