/*
 * Shows the debug console over the running game, with 42 log entries of three severities for the
 * script to browse and filter.
 */
namespace Zorvane.Gallery.Scenes;

static class DebugConsoleScene
{
    [Demo("debug/console", Script = """
        wait 0.5; picture closed; click Handle; wait 0.3; picture
        click Choice; wait 0.3; key Down; key Down; key Return; wait 0.3; picture errors
        """)]
    static void Build()
    {
        // The game has already started when this runs, so there is a canvas to hold the console.
        DebugConsole.Build().SetParent(Scene.Find<Canvas>()!.Object);

        for (var i = 0; i < 40; i++)
        {
            Log.Info(
                $"[ZOR][Config] File: \"missions\", Cached url: \"\", Remote url: \"number {i}\", will update: True");
        }
        Log.Warning("The answer of the server has no <b>signature</b>");
        Log.Error("Skipped figure \"line9\": it has no shape");
    }
}
