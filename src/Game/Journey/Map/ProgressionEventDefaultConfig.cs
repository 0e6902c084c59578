namespace Zorvane.Scripts.Configs;

/// <summary>The pieces of the map that every journey has in common, and the looks of a journey that brings none of its own.</summary>
public sealed partial class ProgressionEventDefaultConfig : Asset
{
    public required ProgressionEventAwardsConfig awardsConfig;
    public required ProgressionEventMapConfig mapConfig;
    public required MapProgressElementsController progressLineElement;
    public required MapElementController firstElement, lastElement;
    /// <summary>For the levels between the first and the last, in turn.</summary>
    public required MapElementController[] mapElements;
    /// <summary>The end of the way.</summary>
    public required MapElementController mapCongrats;
    public required MapPipeElementController mapPipeStart, mapPipeEnd;
    /// <summary>For the levels with even numbers, in turn.</summary>
    public required MapPipeElementController[] mapPipeGroups;
}
