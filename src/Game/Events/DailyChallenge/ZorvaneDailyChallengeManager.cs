namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the challenge of each day: there is none.</summary>
public sealed class ZorvaneDailyChallengeManager : SingletonLazyCreator<ZorvaneDailyChallengeManager>
{
    public void Initialize() { }
}
