namespace Zorvane.Scripts.Managers;

/// <summary>Stands in for the popups that every start of the app or of a game may bring: there is only the question for the language.</summary>
public sealed class GeneralPopupSequenceManager : IBasicScreenJobProvider
{
    public IJob BasicScreensSequenceJob => LanguageManager.CreateShowLanguageSelectJob();

    public void IncrementAppStartCount() { }
    public void IncrementGameStartCount() { }
}
