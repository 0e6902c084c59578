namespace Zorvane.Scripts.LevelEditor;

/// <summary>Shows every exception that reaches the log, until the designer closes it.</summary>
public sealed class ExceptionDisplay : Component
{
    public TextLabel exceptionText = null!;

    /// <summary>The panel, hidden until something fails; it lies above all else in the editor.</summary>
    public static SceneObject Build() => Look.Box("ExceptionDisplay").Add(out ExceptionDisplay _);

    public void OnClickCopyErrorButton() { }
    public void Close() { }
}
