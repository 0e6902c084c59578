namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>
/// Checks periods against the current time. Exactly at its end date, a period is neither active nor ended.
/// </summary>
public sealed class PeriodTimeConstraintEvaluator(IDateTimeProvider clock)
{
    public bool IsActive(ITimeConstraint? period) =>
        period is not null && period.StartDate <= clock.Now && clock.Now < period.EndDate;

    public bool IsScheduled(ITimeConstraint? period) =>
        period is not null && clock.Now < period.StartDate && clock.Now < period.EndDate;

    public bool IsEnded(ITimeConstraint? period) => period is not null && clock.Now > period.EndDate;
}
