namespace Zorvane.Scripts.LevelEditor;

/// <summary>Tells the designer what went wrong.</summary>
public interface IErrorHelper
{
    Task ShowDialog(string info);
}

/// <summary>Leaves it to the log.</summary>
public sealed class ErrorDebugDialog : IErrorHelper
{
    public Task ShowDialog(string info)
    {
        Log.Error(info);
        return Task.CompletedTask;
    }
}
