namespace Zorvane.Scripts.LevelEditor;

/// <summary>Reports an error.</summary>
public interface IErrorHelper
{
    Task ShowDialog(string info);
}

/// <summary>Only logs the error.</summary>
public sealed class ErrorDebugDialog : IErrorHelper
{
    public Task ShowDialog(string info)
    {
        Log.Error(info);
        return Task.CompletedTask;
    }
}
