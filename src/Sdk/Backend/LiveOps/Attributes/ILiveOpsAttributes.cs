namespace Zorvane.LiveOps;

/// <summary>Reports attributes of the player to the live-ops service.</summary>
public interface ILiveOpsAttributes
{
    void SetAttribute<TValue>(string key, TValue value);

    /// <summary>Starts to report some attributes automatically.</summary>
    void Init();
}
