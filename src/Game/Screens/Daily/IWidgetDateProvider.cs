namespace Zorvane.Scripts.Screens;

/// <summary>Provides the date that the daily challenge widgets refer to.</summary>
public interface IWidgetDateProvider
{
    DateTime WidgetDate { get; }
}

/// <summary>Always returns today, for widgets without a calendar.</summary>
public sealed class DefaultWidgetDateProvider : IWidgetDateProvider
{
    public DateTime WidgetDate => ZorvaneDailyChallengeManager.TodayDate;
}
