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

    public bool IsSuccessful => HttpStatusCode == 200 && StatusCode == StatusCode.Completed && Data is not null;
}
