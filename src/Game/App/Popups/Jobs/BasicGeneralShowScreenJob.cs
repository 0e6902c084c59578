namespace Zorvane.Scripts.Helpers;

/// <summary>Shows a screen if the remote trigger rules allow it. See <see cref="PopupsGeneralShowManager"/>.</summary>
/// <param name="screenName">The popup's name in the trigger rules.</param>
public abstract class BasicGeneralShowScreenJob(INavigation? navigation, string screenName) : IJob
{
    protected BasicGeneralShowScreenJob(string screenName) : this(null, screenName) { }

    /// <summary>The stack on which the screen is shown; null if the job does not use one.</summary>
    protected INavigation? Navigation => navigation;

    protected abstract UIScreenWithoutIntent PushScreen();

    public virtual bool CanShow() => PopupsGeneralShowManager.CanShowPopup(screenName);

    public virtual async Task Execute()
    {
        if (CanShow()) await PushScreen().AwaitScreen();
    }
}
