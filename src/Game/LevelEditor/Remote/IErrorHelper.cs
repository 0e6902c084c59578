namespace Zorvane.Scripts.LevelEditor;

/// <summary>Tells the designer what went wrong.</summary>
public interface IErrorHelper
{
    Task ShowDialog(string info);
}
