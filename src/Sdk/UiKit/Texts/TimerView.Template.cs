/*
 * Creates one hidden label per time unit, stores each in the field through which its number is
 * later written, and lists the labels that each remaining-time type shows.
 */
using static Zorvane.Scripts.Look;

public partial class TimerView
{
    /// <summary>Builds a countdown with one or two numbers, such as "3d 5h".</summary>
    public static SceneObject Build(float size = Normal)
    {
        var row = Row().Named("Timer").AsRow(spacing: 12).Add(out TimerView timer);

        var weeks = Number("Weeks").Get(out timer.textWeek);
        var days = Number("Days").Get(out timer.textDay);
        var hours = Number("Hours").Get(out timer.textHour);
        var minutes = Number("Minutes").Get(out timer.textMinute);
        // States share labels: going from Weeks to Days hides only weeks and adds hours. TimeIsUp
        // keeps minutes visible, with the number 1.
        timer.timerState = new()
        {
            { RemainingTimeType.Weeks, weeks, days },
            { RemainingTimeType.Days, days, hours },
            { RemainingTimeType.Hours, hours, minutes },
            { RemainingTimeType.Minutes, minutes },
            { RemainingTimeType.TimeIsUp, minutes },
        };

        return row.With(weeks, days, hours, minutes);

        SceneObject Number(string unit) => Title("", size).Named(unit).Term($"Common/Timer/{unit}").Hidden();
    }
}
