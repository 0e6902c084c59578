namespace Zorvane.Scripts.Helpers;

/// <summary>One step of a sequence: may show a screen, and ends when that is closed.</summary>
public interface IJob
{
    Task Execute();
}
