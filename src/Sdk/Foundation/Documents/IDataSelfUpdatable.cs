/// <summary>A record that knows how new it is.</summary>
public interface IDataSelfUpdatable
{
    /// <summary>It carries a change made on the device.</summary>
    bool IsUpdated { get; }

    /// <summary>The server's time of the record.</summary>
    long TimeUpdated { get; }
}
