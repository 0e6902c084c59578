namespace Zorvane.Scripts.Managers;

// The way into a level.
public sealed partial class ProgressionEventManager
{
    public void OpenNextGame(string screenName, bool cancelIfBlockingOfflineMatch, string placement) { }
    public void OpenGame(int levelNumber, string screenName, string placement) { }
}
