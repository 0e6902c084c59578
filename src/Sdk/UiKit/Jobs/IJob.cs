namespace Zorvane.Scripts.Helpers;

/// <summary>
/// An action that can be part of a sequence. A job that shows a screen should complete when the screen is closed.
/// </summary>
public interface IJob
{
    Task Execute();
}
