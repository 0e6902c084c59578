using static Zorvane.Scripts.Look;

public partial class TimerView
{
    /// <summary>Builds a countdown with one or two numbers, such as "3d 5h".</summary>
    public static SceneObject Build(float size = Normal)
    {
        var row = Row().Named("Timer").AsRow(spacing: 12).Add(out TimerView timer).With(
            Number("Weeks").Get(out timer.textWeek).Get(out SceneObject weeks),
            Number("Days").Get(out timer.textDay).Get(out SceneObject days),
            Number("Hours").Get(out timer.textHour).Get(out SceneObject hours),
            Number("Minutes").Get(out timer.textMinute).Get(out SceneObject minutes));
        timer.timerState = new()
        {
            { RemainingTimeType.Weeks, weeks, days },
            { RemainingTimeType.Days, days, hours },
            { RemainingTimeType.Hours, hours, minutes },
            { RemainingTimeType.Minutes, minutes },
            { RemainingTimeType.TimeIsUp, minutes },
        };
        return row;

        SceneObject Number(string unit) => Title("", size).Named(unit).Term($"Common/Timer/{unit}").Hidden();
    }
}
