/*
 * Fills the log with many lines and lays the console over a plain page. `Writer` logs in its first
 * frame, so the lines come after the whole tree, console included, has been built.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>The log over a page, with lines of all kinds.</summary>
static class DebugConsoleScene
{
    [Demo("debug/console", Script = """
        wait 0.2; picture closed; click Console; wait 0.3; picture open; click Info; wait 0.3; picture errors
        click 500,700; wait 0.3; picture whole; click Info; wheel 0 30; wait 1; picture scrolled
        """)]
    static SceneObject Build() => Box("Stage").Fill().With(Page("Page").Add(out Writer _), DebugConsole.Build());

    sealed class Writer : Component
    {
        protected override void OnFirstFrame()
        {
            for (var i = 1; i <= 700; i++) Log.Info($"[ZOR][Game] Line {i} of the log tells what happened <b>here</b>, and a few of them are long: {new string('a', i % 9 * 20)}");
            Log.Warning("The manifest of a bundle is old");
            Log.Error("The settings cannot be read\nThey are made anew");
            Log.Exception(new InvalidOperationException("Nobody is at home"));
        }
    }
}
