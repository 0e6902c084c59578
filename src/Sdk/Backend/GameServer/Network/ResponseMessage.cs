namespace Corvantis.Network;

/// <summary>What came of a request: the outcome and whatever the answer held. Failures are told here and never thrown.</summary>
public sealed class ResponseMessage<TSuccessData, TErrorData>
{
    public StatusCode StatusCode { get; set; } = StatusCode.Failed;
    /// <summary>0 when no request was made or no answer came.</summary>
    public int HttpStatusCode { get; set; }
    /// <summary>The body of an answer below 400.</summary>
    public TSuccessData? Data { get; set; }
    /// <summary>The body of an answer from 400 to 499.</summary>
    public TErrorData? ErrorData { get; set; }
    public DateTime RequestStartTime { get; } = Time.Utc;

    /// <summary>The server has taken the request. The page of a network that wants a login says 200 too, and cannot be read.</summary>
    public bool IsAccepted => HttpStatusCode == 200 && StatusCode == StatusCode.Completed;
    /// <summary>The server has taken the request, and its answer could be read.</summary>
    public bool IsSuccessful => IsAccepted && Data is not null;
}
