namespace Zorvane.Scripts.Helpers;

/// <summary>Provides the job that shows the general popups, which may appear on any screen.</summary>
public interface IBasicScreenJobProvider
{
    IJob BasicScreensSequenceJob { get; }
}
