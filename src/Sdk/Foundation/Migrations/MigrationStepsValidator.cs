namespace Zorvane.Scripts.Managers.Migration;

/// <summary>Tells whether a set of steps can be told apart by version.</summary>
public interface IMigrationStepsValidator
{
    bool Validate(IReadOnlyList<IMigrationStep> steps);
}

/// <summary>Wants every version once, and above 0.</summary>
public sealed class MigrationStepsValidator : IMigrationStepsValidator
{
    public bool Validate(IReadOnlyList<IMigrationStep> steps) =>
        steps.All(static step => step.Version > 0) && steps.DistinctBy(static step => step.Version).Count() == steps.Count;
}
