namespace Corvantis.Network;

/// <summary>The outcome and response body of a request. Failures are reported here instead of being thrown.</summary>
public sealed class ResponseMessage<TSuccessData, TErrorData>
{
    public StatusCode StatusCode { get; set; } = StatusCode.Failed;
    /// <summary>The HTTP status code, or 0 if no request was made or no response was received.</summary>
    public int HttpStatusCode { get; set; }
    /// <summary>The body of a response with a status code below 400.</summary>
    public TSuccessData? Data { get; set; }
    /// <summary>The body of a response with a status code from 400 to 499.</summary>
    public TErrorData? ErrorData { get; set; }
    public DateTime RequestStartTime { get; } = Time.Utc;

    /// <summary>
    /// Whether the server accepted the request. Status code 200 alone is not enough, because the login pages of public
    /// Wi-Fi networks also return it. Their HTML cannot be parsed, so <see cref="StatusCode"/> stays failed.
    /// </summary>
    public bool IsAccepted => HttpStatusCode == 200 && StatusCode == StatusCode.Completed;
    /// <summary>Whether the server accepted the request and <see cref="Data"/> is available.</summary>
    public bool IsSuccessful => IsAccepted && Data is not null;
}
