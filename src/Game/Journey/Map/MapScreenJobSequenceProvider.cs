namespace Zorvane.Scripts.Screens;

/// <summary>Knows what the journey's map may have to tell the player, in its order.</summary>
public interface IMapScreenJobSequenceProvider
{
    /// <param name="playMapAnimationJob">Shows what the player has won.</param>
    IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob);
}

/// <summary>Stands in for the order of the map's popups: there is nothing but the map.</summary>
public sealed class MapScreenJobSequenceProvider : IMapScreenJobSequenceProvider
{
    public IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob) => [playMapAnimationJob];
}
