namespace Zorvane.Scripts.LevelEditor;

/// <summary>Never shows the badge for new content.</summary>
public sealed class StubNotificationStateProvider : INotificationStateProvider
{
    public bool ShouldNotificationBeDisplayed() => false;
}
