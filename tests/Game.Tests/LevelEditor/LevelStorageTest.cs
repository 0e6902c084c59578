using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>
/// Base class for tests of the services that load and save the editor's levels. Dialogs open above the running game.
/// </summary>
public abstract class LevelStorageTest : GameTest
{
    protected Container Editor { get; private set; } = null!;

    /// <param name="token">The designer's token for the server. If null, the editor may ask for one.</param>
    protected void Start(string? token = null)
    {
        Program.BuiltInServer.TreatsAllAsTesters = true;   // otherwise the rows of the dialogs are hidden
        Program.Start();
        OpenEditor(token);
    }

    protected void OpenEditor(string? token = null)
    {
        Editor = new(Scene.Container);
        Editor.Install(new DataLayerInstaller(token));
    }

    protected static DebugScreen CurrentPage => Assert.IsType<DebugScreen>(RunningGame.CurrentScreen);
    protected static IEnumerable<string?> Rows => CurrentPage.list.Cells.Select(static cell => cell.Model!.Title);

    /// <summary>Waits for the page with the given title and runs the action of one of its rows.</summary>
    protected void Choose(string page, string row)
    {
        WaitForPage(page);
        RowOf(row).ActionValue!();
        Host.Run(1);
    }

    /// <summary>Waits for the page with the given title and submits text for one of its rows.</summary>
    protected void Type(string page, string row, string text)
    {
        WaitForPage(page);
        RowOf(row).OnTextValueChanged!(text);
        Host.Run(1);
    }

    protected void WaitForPage(string title) =>
        WaitFor(() => RunningGame.CurrentScreen is DebugScreen { Intent.WindowTitle: var shown } && shown == title);

    /// <summary>Leaves a page while one of its text fields has the focus.</summary>
    protected void GoBack()
    {
        PressEscape();   // leaves the text field
        PressEscape();
    }

    protected static DebugItem RowOf(string title) =>
        CurrentPage.list.Cells.Select(static cell => cell.Model!).First(item => item.Title == title);

    /// <summary>The name under which the editor lists an unmodified level.</summary>
    internal static string NameOf(int journey, int level) => $"{level} {LevelBank.Journey(journey)[level - 1]["name"]}";
}
