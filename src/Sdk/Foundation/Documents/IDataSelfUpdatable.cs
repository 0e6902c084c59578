/// <summary>A record that stores when the server last updated it and whether it has been changed on the device.</summary>
public interface IDataSelfUpdatable
{
    /// <summary>Whether the record contains a change made on the device.</summary>
    bool IsUpdated { get; }

    /// <summary>The time at which the server last updated the record.</summary>
    long TimeUpdated { get; }
}
