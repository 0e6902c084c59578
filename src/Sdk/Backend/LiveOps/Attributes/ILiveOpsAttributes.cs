namespace Zorvane.LiveOps;

/// <summary>What the live-ops service knows of the player, to choose offers and popups by.</summary>
public interface ILiveOpsAttributes
{
    void SetAttribute<TValue>(string key, TValue value);

    /// <summary>Begins to tell what happens in the game.</summary>
    void Init();
}
