namespace Zorvane.Scripts.Managers.Migration;

/// <summary>Checks the version numbers of a set of migration steps.</summary>
public interface IMigrationStepsValidator
{
    bool Validate(IReadOnlyList<IMigrationStep> steps);
}

/// <summary>Accepts a set if all version numbers are positive and unique.</summary>
public sealed class MigrationStepsValidator : IMigrationStepsValidator
{
    public bool Validate(IReadOnlyList<IMigrationStep> steps) =>
        steps.All(static step => step.Version > 0)
        && steps.DistinctBy(static step => step.Version).Count() == steps.Count;
}
