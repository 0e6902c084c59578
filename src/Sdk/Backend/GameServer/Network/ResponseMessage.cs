namespace Corvantis.Network;

/// <summary>The outcome and response body of a request. Failures are reported here instead of being thrown.</summary>
public sealed class ResponseMessage<TSuccessData, TErrorData>
{
    public StatusCode StatusCode { get; set; } = StatusCode.Failed;
    /// <summary>0 if no request was made or no response was received.</summary>
    public int HttpStatusCode { get; set; }
    /// <summary>The body of a response with a status code below 400.</summary>
    public TSuccessData? Data { get; set; }
    /// <summary>The body of a response with a status code from 400 to 499.</summary>
    public TErrorData? ErrorData { get; set; }
    public DateTime RequestStartTime { get; } = Time.Utc;

    /// <summary>
    /// Whether the server accepted the request. Status code 200 is not enough: login pages of public networks return it too, but cannot be
    /// parsed.
    /// </summary>
    public bool IsAccepted => HttpStatusCode == 200 && StatusCode == StatusCode.Completed;
    /// <summary>Whether the server accepted the request and returned data.</summary>
    public bool IsSuccessful => IsAccepted && Data is not null;
}
