namespace Zorvane.LiveOps;

/// <summary>Reports attributes of the player to the live-ops service, which uses them to choose offers and popups.</summary>
public interface ILiveOpsAttributes
{
    void SetAttribute<TValue>(string key, TValue value);

    /// <summary>Starts tracking the game and reporting attributes.</summary>
    void Init();
}
