namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>Lasts from one date to another.</summary>
public interface ITimeConstraint
{
    DateTime StartDate { get; }
    DateTime EndDate { get; }
}
