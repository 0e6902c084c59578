namespace Zorvane.Scripts.Utils;

/// <summary>
/// Raises events when the local date or month changes. If the app does not have focus at that moment, they are raised
/// soon after it regains focus.
/// </summary>
public sealed class DateChangeTracker : IInitializable
{
    const int MillisecondsDelay = 1000;

    public event Action? OnDateChanged;
    public event Action? OnMonthChanged;

    public void Initialize() => TaskExtensions.RunTask(Track);

    async Task Track()
    {
        for (var startDate = Time.Local.Date; !App.IsQuitting; await Time.Delay(MillisecondsDelay))
        {
            var today = Time.Local.Date;
            if (!App.HasFocus || today == startDate) continue;
            OnDateChanged.SafeInvoke();
            if (today.Month != startDate.Month) OnMonthChanged.SafeInvoke();
            startDate = today;
        }
    }
}
