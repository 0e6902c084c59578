/// <summary>A record that stores when the server last updated it.</summary>
public interface IDataSelfUpdatable
{
    /// <summary>Whether the record itself reports a change that the server does not have yet.</summary>
    bool IsUpdated { get; }

    /// <summary>The time at which the server last updated the record.</summary>
    long TimeUpdated { get; }
}
