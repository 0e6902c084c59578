namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>Tells whether something with a beginning and an end is on now. At the moment of its end it is neither on nor over.</summary>
public sealed class PeriodTimeConstraintEvaluator(IDateTimeProvider clock)
{
    public bool IsActive(ITimeConstraint? period) => period is not null && period.StartDate <= clock.Now && clock.Now < period.EndDate;
    public bool IsScheduled(ITimeConstraint? period) => period is not null && clock.Now < period.StartDate && clock.Now < period.EndDate;
    public bool IsEnded(ITimeConstraint? period) => period is not null && clock.Now > period.EndDate;
}
