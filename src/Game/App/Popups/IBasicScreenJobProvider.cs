namespace Zorvane.Scripts.Helpers;

/// <summary>Provides the popups that every screen may bring.</summary>
public interface IBasicScreenJobProvider
{
    IJob BasicScreensSequenceJob { get; }
}

/// <summary>Stands in for the popups of every screen: there is only the question for the language.</summary>
public sealed class BasicScreenJobProvider : IBasicScreenJobProvider
{
    public IJob BasicScreensSequenceJob => LanguageManager.CreateShowLanguageSelectJob();
}
