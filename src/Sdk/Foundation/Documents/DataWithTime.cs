/// <summary>A record with its server timestamp. Records created on the device start at 1; each failed submit adds 1.</summary>
public sealed class DataWithTime<T>
{
    public long Timestamp;
    public T Data = default!;
}
