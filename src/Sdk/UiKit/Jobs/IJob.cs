namespace Zorvane.Scripts.Helpers;

/// <summary>One step of a sequence. If it shows a screen, it completes when the screen is closed.</summary>
public interface IJob
{
    Task Execute();
}
