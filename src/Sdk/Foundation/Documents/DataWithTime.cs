/// <summary>A record and the server's time of it. One made on the device has the time 1; each failed submit adds 1.</summary>
public sealed class DataWithTime<T>
{
    public long Timestamp;
    public T Data = default!;
}
