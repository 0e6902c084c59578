/*
 * Builds the console's objects and stores those that change later in the component's public
 * fields. The panel starts hidden, and the handle is its sibling under the root, so it stays
 * visible and can open the panel again. Clicks and filter changes call TogglePanel, SaveScreenshot
 * and ShowNewest, which rely on these fields being set.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

public sealed partial class DebugConsole
{
    /// <summary>Creates the console, with a small handle in the screen's margin to open and close it.</summary>
    public static SceneObject Build()
    {
        var root = Box("DebugConsole").Fill().Add(out DebugConsole console);
        return root.With(BuildPanel(console), BuildHandle(console));
    }

    static SceneObject BuildPanel(DebugConsole console)
    {
        var panel = Card("Panel").Hidden().Fill(Edge, Edge, 180, 420).Get(out console.panel);
        var title = Title("Log", Medium).Pin(Align.TopLeft, 36, 42);

        var scroll = Scroll().Fill().Get(out console.scroll);
        var text = Paragraph("", Small).Tinted(Ink).Aligned(Align.TopLeft).Get(out console.text);
        console.text.ReadsTags = false;
        console.scroll.Content!.Object.With(text);
        var lines = Box("Lines").Fill(36, 36, 150, 36).With(scroll);

        var screenshotButton = RoundButton(Icons.Camera, "SaveScreenshot")
            .Pin(Align.TopRight, 540, 30)
            .OnClick(console, static c => c.SaveScreenshot());
        // The options must keep the order of filters, because Show uses the chosen index to look
        // up the filter: index 2 is "Errors".
        var kind = Choice([.. filters.Select(static filter => filter.Name)])
            .Pin(Align.TopRight, 36, 30)
            .Get(out console.kind);
        // A new filter changes which lines are listed, so the scroll position is reset along with
        // the text.
        console.kind.Changed.Wire(console, static (c, _) => c.ShowNewest());

        return panel.With(title, lines, screenshotButton, kind);
    }

    static SceneObject BuildHandle(DebugConsole console)
    {
        var handle = Card("Handle").Size(44, 132).Pin(Align.Left, 0, 360).Add(out Button _);
        handle.OnClick(console, static c => c.TogglePanel());

        var icon = Art(Icons.Info).Size(36, 36).Pin(Align.Center).Get(out console.handleIcon);
        return handle.With(icon);
    }
}
