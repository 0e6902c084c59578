namespace Zorvane.Scripts.Screens;

/// <summary>What the parts of the map know of their screen.</summary>
public interface IMapViewInfoProvider
{
    /// <summary>The level that the map has shown as the next one: those before it are won.</summary>
    int LastAnimatedLevel { get; }
    ProgressionEventMapIntent ProgressionEventScreenIntent { get; }

    /// <summary>
    /// Shows the way on, unless won levels from this one on have awards that the player gets first: seen before them, it would go again.
    /// </summary>
    void OfferWayOn(int fromLevel);
}
