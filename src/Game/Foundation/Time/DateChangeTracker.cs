using Zorvane.Engine;

namespace Zorvane.Scripts.Utils;

/// <summary>Tells when a new day and a new month begin on the player's clock; while the player is away, on the return.</summary>
public sealed class DateChangeTracker : IInitializable
{
    const int MillisecondsDelay = 1000;

    public event Action? OnDateChanged, OnMonthChanged;

    public void Initialize() => TaskExtensions.RunTask(Track);

    async Task Track()
    {
        for (var startDate = Time.Local.Date; !App.IsQuitting; await Time.Delay(MillisecondsDelay))
        {
            var today = Time.Local.Date;
            if (!App.HasFocus || today == startDate) continue;
            Tell(OnDateChanged);
            if (today.Month != startDate.Month) Tell(OnMonthChanged);
            startDate = today;
        }
    }

    /// <summary>A listener that fails costs neither the others nor the days to come.</summary>
    static void Tell(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Log.Guard(listener);
    }
}
