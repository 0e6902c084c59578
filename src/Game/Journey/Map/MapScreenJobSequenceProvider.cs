namespace Zorvane.Scripts.Screens;

/// <summary>Stands in for the order of the map's popups: there is nothing but the map.</summary>
public sealed class MapScreenJobSequenceProvider : IMapScreenJobSequenceProvider
{
    public IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob) => [playMapAnimationJob];
}
