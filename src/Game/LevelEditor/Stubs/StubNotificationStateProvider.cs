namespace Zorvane.Scripts.LevelEditor;

/// <summary>Never shows the badge that points to the minigames.</summary>
public sealed class StubNotificationStateProvider : INotificationStateProvider
{
    public bool ShouldNotificationBeDisplayed() => false;
}
