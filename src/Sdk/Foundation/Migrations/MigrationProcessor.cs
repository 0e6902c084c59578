namespace Zorvane.Scripts.Managers.Migration;

/// <summary>Runs the migration steps that are newer than the stored data.</summary>
public interface IMigrationProcessor
{
    /// <summary>Returns the version of the data after the migration.</summary>
    int Process(int currentVersion);
}

/// <summary>Runs the steps in the order they are bound, or none of them if the set is invalid.</summary>
public sealed class MigrationProcessor(IReadOnlyList<IMigrationStep> steps, IMigrationStepsValidator validator)
    : IMigrationProcessor
{
    public int Process(int currentVersion)
    {
        if (!validator.Validate(steps)) return currentVersion;

        var reachedVersion = currentVersion;
        foreach (var step in steps)
        {
            if (step.Version <= currentVersion) continue;
            step.Run();
            reachedVersion = Math.Max(reachedVersion, step.Version);
        }
        return reachedVersion;
    }
}
