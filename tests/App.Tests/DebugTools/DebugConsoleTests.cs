/*
 * Checks that the debug console exists only for players the server marks as testers, and that it
 * limits, orders and filters its lines.
 */
namespace Zorvane.Game.Tests;

public sealed class DebugConsoleTests : GameTest
{
    static DebugConsole? Console => Scene.Find<DebugConsole>();

    [Fact]
    public void Players_have_none()
    {
        Program.Start();
        Assert.Null(Console);
    }

    [Fact]
    public void Testers_read_the_last_lines_and_filter_them()
    {
        Program.Box.MarksTesters = true;
        Program.Start();
        // With the warning these are more than the 500 lines kept, and the newest comes first.
        for (var i = 1; i <= 600; i++) Log.Info($"line {i}.");
        Log.Warning("strange <b>");
        Player.Click(Console!.handleIcon.Rectangle);
        var lines = Console.text.Text.Split('\n');
        Assert.Equal(500, lines.Length);
        Assert.EndsWith("Warning: strange <b>", lines[0]);
        Assert.EndsWith("line 600.", lines[1]);
        Log.Warning("later");
        Host.Run(0.1);
        Assert.Contains("later", Console.text.Text);
        Console.kind.Value = 1;
        // The filter leaves just the two warnings.
        Assert.Equal(2, Console.text.Text.Split('\n').Length);
    }
}
