namespace Zorvane.Scripts.Managers;

// The notifications that tell of the journey.
public sealed partial class ProgressionEventManager
{
    void ScheduleNotifications() { }
}
