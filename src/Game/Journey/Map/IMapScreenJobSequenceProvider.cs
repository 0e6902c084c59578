namespace Zorvane.Scripts.Screens;

/// <summary>Knows what the journey's map may have to tell the player, in its order.</summary>
public interface IMapScreenJobSequenceProvider
{
    /// <param name="playMapAnimationJob">Lets the map show what was won; it has its place among the others.</param>
    IEnumerable<IJob> GetJobs(IScreenData sourceScreen, IJob playMapAnimationJob);
}
