namespace Zorvane.Scripts.Configs;

/// <summary>
/// The map templates shared by all journeys, and the default look for journeys without their own assets.
/// </summary>
public sealed partial class ProgressionEventDefaultConfig : Asset
{
    public required ProgressionEventAwardsConfig awardsConfig;
    public required ProgressionEventMapConfig mapConfig;
    public required MapProgressElementsController progressLineElement;
    public required MapElementController firstElement;
    public required MapElementController lastElement;
    /// <summary>The templates for the levels between the first and the last, used in rotation.</summary>
    public required MapElementController[] mapElements;
    /// <summary>The template for the end of the path.</summary>
    public required MapElementController mapCongrats;
    public required MapPipeElementController mapPipeStart;
    public required MapPipeElementController mapPipeEnd;
    /// <summary>The path segments for the even-numbered levels before the last level, used in rotation.</summary>
    public required MapPipeElementController[] mapPipeGroups;
}
