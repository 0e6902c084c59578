using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

public sealed partial class DebugConsole
{
    /// <summary>Creates the console, with a small handle in the screen's margin to open and close it.</summary>
    public static SceneObject Build()
    {
        var whole = Box("DebugConsole").Fill().Add(out DebugConsole console).With(
            Card("Panel").Hidden().Fill(Edge, Edge, 180, 420).Get(out console.panel).With(
                Title("Log", Medium).Pin(Align.TopLeft, 36, 42),
                Box("Lines").Fill(36, 36, 150, 36).With(Scroll().Fill().Get(out console.scroll)),
                RoundButton(Icons.Camera, "SaveScreenshot").Pin(Align.TopRight, 540, 30).OnClick(console, static c => c.SaveScreenshot()),
                Choice([.. filters.Select(static kind => kind.Name)]).Pin(Align.TopRight, 36, 30).Get(out console.kind)),
            Card("Handle").Size(44, 132).Pin(Align.Left, 0, 360).Add(out Button _).OnClick(console, static c => c.TogglePanel()).With(
                Art(Icons.Info).Size(36, 36).Pin(Align.Center).Get(out console.handleIcon)));
        console.scroll.Content!.Object.With(Paragraph("", Small).Tinted(Ink).Aligned(Align.TopLeft).Get(out console.text));
        console.text.ReadsTags = false;
        console.kind.Changed.Wire(console, static (c, _) => c.ShowNewest());
        return whole;
    }
}
