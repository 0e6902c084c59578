namespace Zorvane.Scripts.Helpers;

/// <summary>Provides the popups that every screen may bring.</summary>
public interface IBasicScreenJobProvider
{
    IJob BasicScreensSequenceJob { get; }
}
