namespace Zorvane.Scripts.Managers;

/// <summary>The challenge of each day.</summary>
public sealed class ZorvaneDailyChallengeManager : SingletonLazyCreator<ZorvaneDailyChallengeManager>
{
    public void Initialize() { }
}
