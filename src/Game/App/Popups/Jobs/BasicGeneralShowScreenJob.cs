namespace Zorvane.Scripts.Helpers;

/// <summary>Shows one screen when the remote rules allow its name, see <see cref="PopupsGeneralShowManager"/>.</summary>
/// <param name="screenName">The popup's name in the rules and in the analytics.</param>
public abstract class BasicGeneralShowScreenJob(INavigation? navigation, string screenName) : IJob
{
    protected BasicGeneralShowScreenJob(string screenName) : this(null, screenName) { }

    /// <summary>Where the screen goes; null for a job that shows none on a stack.</summary>
    protected INavigation? Navigation => navigation;

    protected abstract UIScreenWithoutIntent PushScreen();

    public virtual bool CanShow() => PopupsGeneralShowManager.CanShowPopup(screenName);

    public virtual async Task Execute()
    {
        if (CanShow()) await PushScreen().AwaitScreen();
    }
}
