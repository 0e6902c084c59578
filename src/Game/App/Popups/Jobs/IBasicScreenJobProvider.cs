namespace Zorvane.Scripts.Helpers;

/// <summary>Provides the job that shows the app's general popups.</summary>
public interface IBasicScreenJobProvider
{
    IJob BasicScreensSequenceJob { get; }
}
