/// <summary>
/// A record and the time at which the server last updated it. A record created on the device starts with the timestamp
/// 1. Each failed attempt to submit a record adds 1.
/// </summary>
public sealed class DataWithTime<T>
{
    public long Timestamp;
    public T Data = default!;
}
