/// <summary>A record that stores its server timestamp and whether it has local changes.</summary>
public interface IDataSelfUpdatable
{
    /// <summary>Whether the record contains a change made on the device.</summary>
    bool IsUpdated { get; }

    /// <summary>The server's timestamp of the record.</summary>
    long TimeUpdated { get; }
}
