/// <summary>Displays the time remaining until a target, in the largest suitable units.</summary>
public partial class TimerView : Component
{
    public enum TimeType { Local, Utc }

    public enum RemainingTimeType { TimeIsUp, Weeks, Days, Hours, Minutes }

    /// <summary>The visual state for each <see cref="RemainingTimeType"/>.</summary>
    public sealed class TimerState : UIState<RemainingTimeType>;

    /// <summary>The unit and the numbers to display.</summary>
    public readonly record struct TimerViewState(RemainingTimeType Type, int Weeks, int Days, int Hours, int Minutes)
    {
        static readonly TimeSpan weeksFrom = TimeSpan.FromDays(10), daysFrom = TimeSpan.FromHours(36), hoursFrom = TimeSpan.FromMinutes(90);

        /// <summary>Returns what to display, which is at least one minute. Time is up one second after the target.</summary>
        public static TimerViewState Of(TimeSpan remaining)
        {
            var left = ToMinute(remaining);
            if (left < TimeSpan.Zero) return new(RemainingTimeType.TimeIsUp, 0, 0, 0, 1);
            if (left >= weeksFrom) return new(RemainingTimeType.Weeks, left.Days / 7, left.Days % 7, 0, 0);
            if (left >= daysFrom) return new(RemainingTimeType.Days, 0, left.Days, left.Hours, 0);
            if (left >= hoursFrom) return new(RemainingTimeType.Hours, 0, 0, (int)left.TotalHours, left.Minutes);
            return new(RemainingTimeType.Minutes, 0, 0, 0, Math.Max(1, (int)left.TotalMinutes));
        }

        /// <summary>Rounds 30 or more seconds up to a full minute. Fewer seconds are kept, because they are not displayed anyway.</summary>
        static TimeSpan ToMinute(TimeSpan time) =>
            TimeSpan.FromSeconds((long)time.TotalSeconds + (time.Seconds >= 30 ? 60 - time.Seconds : 0));
    }

    /// <summary>Whether the target is in local time or UTC.</summary>
    public TimeType timeType;
    /// <summary>Optional localised labels, with the placeholders WEEKS, DAYS, HOURS and MINUTES for their numbers.</summary>
    public TextLabel? textWeek, textDay, textHour, textMinute;
    public TimerState timerState = new();

    DateTime timeTarget;
    TimerViewState lastTimeViewState;
    Action? onTimeEnd;

    /// <summary>Counts down to the target and calls <paramref name="onTimeEnd"/> once when it has passed.</summary>
    public void Init(DateTime timeTarget, Action? onTimeEnd = null)
    {
        this.timeTarget = timeTarget;
        this.onTimeEnd = onTimeEnd;
        Prepare(textWeek, null);
        Prepare(textDay, "DAYS");
        Prepare(textHour, "HOURS");
        Prepare(textMinute, "MINUTES");
        Enabled = true;
    }

    public void SetVisibilityState(bool visible) => Object.SetActive(visible);

    public void SetStateTimeIsUp() => timerState.SetState(RemainingTimeType.TimeIsUp);
    public void SetStateWeeks() => timerState.SetState(RemainingTimeType.Weeks);
    public void SetStateDays() => timerState.SetState(RemainingTimeType.Days);
    public void SetStateHours() => timerState.SetState(RemainingTimeType.Hours);
    public void SetStateMinutes() => timerState.SetState(RemainingTimeType.Minutes);

    protected override void OnCreated() => Enabled = timeTarget != default;

    protected override void OnFrame()
    {
        var now = timeType == TimeType.Utc ? Time.Utc : Time.Local;
        var state = TimerViewState.Of(timeTarget - now);
        timerState.SetState(state.Type);
        Show(textWeek, "WEEKS", state.Weeks, lastTimeViewState.Weeks);
        Show(textDay, "DAYS", state.Days, lastTimeViewState.Days);
        Show(textHour, "HOURS", state.Hours, lastTimeViewState.Hours);
        Show(textMinute, "MINUTES", state.Minutes, lastTimeViewState.Minutes);
        lastTimeViewState = state;
        if (state.Type != RemainingTimeType.TimeIsUp || onTimeEnd is not { } end) return;
        onTimeEnd = null;
        end();
    }

    static void Prepare(TextLabel? text, string? parameter)
    {
        if (!text.Alive() || text.Get<TextParameters>() is not null) return;
        var parameters = text.Object.Add<TextParameters>();
        if (parameter is not null) parameters[parameter] = "0";
    }

    static void Show(TextLabel? text, string parameter, int number, int shown)
    {
        if (number != shown && text.Alive()) text.Get<TextParameters>()![parameter] = number.ToString();
    }
}
