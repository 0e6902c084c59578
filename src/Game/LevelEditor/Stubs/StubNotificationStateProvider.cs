namespace Zorvane.Scripts.LevelEditor;

/// <summary>Points at nothing new.</summary>
public sealed class StubNotificationStateProvider : INotificationStateProvider
{
    public bool ShouldNotificationBeDisplayed() => false;
}
