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
        var currentDate = Time.Local.Date;
        while (!App.IsQuitting)
        {
            var today = Time.Local.Date;
            if (App.HasFocus && today != currentDate)
            {
                OnDateChanged.SafeInvoke();
                if (today.Month != currentDate.Month) OnMonthChanged.SafeInvoke();
                currentDate = today;
            }
            await Time.Delay(MillisecondsDelay);
        }
    }
}
