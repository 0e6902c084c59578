namespace Zorvane.Scripts.LevelEditor;

/// <summary>Never shows the badge that points to something new.</summary>
public sealed class StubNotificationStateProvider : INotificationStateProvider
{
    public bool ShouldNotificationBeDisplayed() => false;
}
