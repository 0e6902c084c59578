namespace Zorvane.Scripts.Game;

/// <summary>
/// Finds elements that tutorials can point at. If several share a key, only the one registered last can be found.
/// </summary>
public sealed class TutorialTargetsManager
{
    readonly Dictionary<string, TutorialTarget> targets = [];

    public void Register(TutorialTarget target) => targets[target.key] = target;

    public void Unregister(TutorialTarget target)
    {
        if (targets.GetValueOrDefault(target.key) == target) targets.Remove(target.key);
    }

    public bool HasTutorialTarget(string key) => targets.ContainsKey(key);

    public TutorialTarget? GetTargetByKey(string key)
    {
        if (targets.TryGetValue(key, out var target)) return target;

        ZorvaneLogger.Log(
            "Attempting to get tutorial target ref with inactive target object.", ZorvaneLogger.Context.Tutorial);
        return null;
    }
}
