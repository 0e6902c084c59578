/// <summary>Displays the time remaining until a target, in the largest suitable units.</summary>
public partial class TimerView : Component
{
    public enum TimeType { Local, Utc }

    public enum RemainingTimeType { TimeIsUp, Weeks, Days, Hours, Minutes }

    /// <summary>The visual state for each <see cref="RemainingTimeType"/>.</summary>
    public sealed class TimerState : UIState<RemainingTimeType>;

    /// <summary>The unit and the numbers to display.</summary>
    public readonly record struct TimerViewState(
        RemainingTimeType Type, int Weeks = 0, int Days = 0, int Hours = 0, int Minutes = 0)
    {
        static readonly TimeSpan weeksFrom = TimeSpan.FromDays(10);
        static readonly TimeSpan daysFrom = TimeSpan.FromHours(36);
        static readonly TimeSpan hoursFrom = TimeSpan.FromMinutes(90);

        /// <summary>
        /// Returns what to display, which is at least one minute. Time is up one second after the target.
        /// </summary>
        public static TimerViewState Of(TimeSpan remaining)
        {
            var left = RoundUpSeconds(remaining);
            if (left < TimeSpan.Zero) return new(RemainingTimeType.TimeIsUp, Minutes: 1);
            if (left >= weeksFrom) return new(RemainingTimeType.Weeks, Weeks: left.Days / 7, Days: left.Days % 7);
            if (left >= daysFrom) return new(RemainingTimeType.Days, Days: left.Days, Hours: left.Hours);
            if (left >= hoursFrom)
            {
                return new(RemainingTimeType.Hours, Hours: (int)left.TotalHours, Minutes: left.Minutes);
            }
            return new(RemainingTimeType.Minutes, Minutes: Math.Max(1, (int)left.TotalMinutes));
        }

        /// <summary>
        /// Rounds 30 or more seconds up to a full minute. Fewer seconds are kept, because they are not displayed
        /// anyway.
        /// </summary>
        static TimeSpan RoundUpSeconds(TimeSpan time)
        {
            var seconds = (long)time.TotalSeconds;
            if (time.Seconds >= 30) seconds += 60 - time.Seconds;
            return TimeSpan.FromSeconds(seconds);
        }
    }

    /// <summary>Whether the target is in local time or UTC.</summary>
    public TimeType timeType;

    // Optional localised labels, with the placeholders WEEKS, DAYS, HOURS and MINUTES for their numbers.
    public TextLabel? textWeek;
    public TextLabel? textDay;
    public TextLabel? textHour;
    public TextLabel? textMinute;

    /// <summary>Shows the label that belongs to the displayed unit.</summary>
    public TimerState timerState = new();

    DateTime timeTarget;
    TimerViewState lastTimeViewState;
    Action? onTimeEnd;

    /// <summary>Counts down to the target and calls <paramref name="onTimeEnd"/> once when it has passed.</summary>
    public void Init(DateTime timeTarget, Action? onTimeEnd = null)
    {
        this.timeTarget = timeTarget;
        this.onTimeEnd = onTimeEnd;
        Enabled = true;
    }

    public void SetVisibilityState(bool visible) => Object.SetActive(visible);

    public void SetStateTimeIsUp() => timerState.SetState(RemainingTimeType.TimeIsUp);
    public void SetStateWeeks() => timerState.SetState(RemainingTimeType.Weeks);
    public void SetStateDays() => timerState.SetState(RemainingTimeType.Days);
    public void SetStateHours() => timerState.SetState(RemainingTimeType.Hours);
    public void SetStateMinutes() => timerState.SetState(RemainingTimeType.Minutes);

    /// <summary>Without a target, the timer only starts with <see cref="Init"/>.</summary>
    protected override void OnCreated() => Enabled = timeTarget != default;

    protected override void OnFrame()
    {
        var now = timeType == TimeType.Utc ? Time.Utc : Time.Local;
        var state = TimerViewState.Of(timeTarget - now);
        timerState.SetState(state.Type);

        if (state != lastTimeViewState)
        {
            lastTimeViewState = state;
            ShowNumber(textWeek, "WEEKS", state.Weeks);
            ShowNumber(textDay, "DAYS", state.Days);
            ShowNumber(textHour, "HOURS", state.Hours);
            ShowNumber(textMinute, "MINUTES", state.Minutes);
        }

        if (state.Type == RemainingTimeType.TimeIsUp) ReportTimeEnd();
    }

    static void ShowNumber(TextLabel? text, string placeholder, int number)
    {
        if (text.Alive()) text.Object.Require<TextParameters>()[placeholder] = number.ToString();
    }

    void ReportTimeEnd()
    {
        var callback = onTimeEnd;
        onTimeEnd = null;   // before the call, which may set the next target
        callback?.Invoke();
    }
}
