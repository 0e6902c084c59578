using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static System.Net.HttpStatusCode;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>What came back for one request.</summary>
/// <param name="Code">The status of the answer; 0 when there was no whole one.</param>
public readonly record struct RemoteResponse(long Code, string Text)
{
    public bool IsOk => Code == (long)OK;

    /// <summary>The document in a good answer; every other answer throws what it says.</summary>
    /// <param name="complaint">Tells more of what failed than the answer does.</param>
    public T Read<T>(string? complaint = null) => Code switch
    {
        (long)OK => JSON.Deserialize<T>(Text) ?? throw new JsonSerializationException("The server's answer is empty"),
        (long)Unauthorized => throw new UnknownTokenException(),
        0 => throw new UnreachableServerException(complaint ?? ToString()),
        _ => throw new HttpRequestException(complaint ?? ToString()),
    };

    /// <summary>The same for what the server examines before it takes it.</summary>
    public T ReadExamined<T>(string? complaint = null) => Code == (long)UnprocessableEntity
        ? throw new UnprocessableEntityException(JSON.Deserialize<JObject>(Text)?["errors"] as JObject ?? [])
        : Read<T>(complaint);

    public override string ToString() => $"Code: {Code}, Text: {Text}";
}

/// <summary>The server lets nobody in with this token.</summary>
public sealed class UnknownTokenException : UnauthorizedAccessException;

/// <summary>There was no whole answer.</summary>
public sealed class UnreachableServerException(string message) : HttpRequestException(message);

/// <summary>The server understood what it was sent, and does not take it.</summary>
/// <param name="errors">What is wrong, by the names of the members.</param>
public sealed class UnprocessableEntityException(JObject errors) : Exception(errors.ToString(Formatting.None))
{
    public JObject errors => errors;
}
