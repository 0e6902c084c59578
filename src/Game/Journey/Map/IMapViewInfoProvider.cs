namespace Zorvane.Scripts.Screens;

/// <summary>What the parts of the map know of their screen.</summary>
public interface IMapViewInfoProvider
{
    /// <summary>The level that the map has shown as the next one: those before it are won.</summary>
    int LastAnimatedLevel { get; }
    ProgressionEventMapIntent ProgressionEventScreenIntent { get; }

    /// <summary>While the player is handed something, that is the one thing to press.</summary>
    void SetWayOnSeen(bool seen);
    /// <summary>Takes the way on out of sight when the walk begins with awards: seen before them, it would go again at once.</summary>
    void LetAwardsGoFirst();
}
