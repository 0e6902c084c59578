namespace Zorvane.Scripts.Helpers;

/// <summary>One step of a sequence. A job that shows a screen completes when the screen is closed.</summary>
public interface IJob
{
    Task Execute();
}
