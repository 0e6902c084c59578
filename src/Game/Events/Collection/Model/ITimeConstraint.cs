namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>A period between two dates.</summary>
public interface ITimeConstraint
{
    DateTime StartDate { get; }
    DateTime EndDate { get; }
}
