namespace Zorvane.Scripts.Screens;

/// <summary>Gives the date whose month the daily widgets show.</summary>
public interface IWidgetDateProvider
{
    DateTime WidgetDate { get; }
}

/// <summary>For widgets without a calendar.</summary>
public sealed class DefaultWidgetDateProvider : IWidgetDateProvider
{
    public DateTime WidgetDate => ZorvaneDailyChallengeManager.TodayDate;
}
