using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>A test with the editor's way to its levels, whose questions stand on the screens of the running game.</summary>
public abstract class EditorTest : GameTest
{
    protected Container Editor { get; private set; } = null!;

    /// <param name="token">Given with the program, so that nobody is asked for it.</param>
    protected void Start(string? token = null)
    {
        Program.Box.MarksTesters = true;   // else the rows are hidden
        Program.Start();
        Editor = new(Scene.Container);
        Editor.Install(new DataLayerInstaller(token));
    }

    protected static DebugScreen Question => Assert.IsType<DebugScreen>(RunningGame.Shown);
    protected static IEnumerable<string?> Rows => Question.list.Cells.Select(static cell => cell.Model!.Title);

    /// <summary>Waits for a page of this title and presses a row on it.</summary>
    protected void Choose(string page, string row)
    {
        WaitForPage(page);
        RowOf(row).ActionValue!();
        Host.Run(1);
    }

    /// <summary>The same for a row to type into.</summary>
    protected void Type(string page, string row, string text)
    {
        WaitForPage(page);
        RowOf(row).OnTextValueChanged!(text);
        Host.Run(1);
    }

    protected void WaitForPage(string title) =>
        WaitFor(() => RunningGame.Shown is DebugScreen { Intent.WindowTitle: var shown } && shown == title);

    /// <summary>Leaves a page on which something is being typed.</summary>
    protected void GoBack()
    {
        PressEscape();   // ends the typing
        PressEscape();
    }

    protected static DebugItem RowOf(string title) =>
        Question.list.Cells.Select(static cell => cell.Model!).First(item => item.Title == title);

    /// <summary>As the editor lists a level that nobody has changed.</summary>
    internal static string NameOf(int journey, int level) => $"{level} {LevelBank.Journey(journey)[level - 1]["name"]}";
}
