using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

public sealed partial class DebugConsole
{
    const int AboveAll = 1000;

    public static SceneObject Build()
    {
        var whole = Box("DebugConsole").Fill().Add(out Canvas canvas).Add(out DebugConsole console);
        (canvas.OverrideSorting, canvas.SortingOrder) = (true, AboveAll);
        console.rowTemplate = ConsoleRow.Build();
        return whole.With(
            Raised(Glaze.Quiet, "Console").Size(96, 112).Padded(40, 0, 0, 0).Pin(Align.Left, -36, -120).Get(out console.tab).With(
                Art(Icons.Menu, "Sign").Size(40, 40).Get(out console.tabSign)).OnClick(console, static c => c.Open()),
            Card("Panel").Fill(24, 24, 240, 24).AsColumn(spacing: 18, around: 30, stretch: true).Hidden().Get(out console.panel).With(
                Row(
                    Title("Log").Grow(),
                    RoundButton(Icons.Trash).OnClick(console, static c => c.Clear()),
                    RoundButton(Icons.Close).OnClick(console, static c => c.Close())),
                Row(
                    Filter(ConsoleLineKind.Info).OnClick(console, static c => c.Switch(ConsoleLineKind.Info)),
                    Filter(ConsoleLineKind.Warning).OnClick(console, static c => c.Switch(ConsoleLineKind.Warning)),
                    Filter(ConsoleLineKind.Error).OnClick(console, static c => c.Switch(ConsoleLineKind.Error)))
                    .Get(out console.filters),
                Lines(out console.scroll).GrowHeight(),
                Tray("Whole").Height(420).Hidden().Get(out console.whole).With(
                    Scroll().Fill(30, 138, 24, 24).Get(out console.wholeScroll).With(
                        Paragraph("", Small).Tinted(Ink).Aligned(Align.TopLeft).Get(out console.wholeText)),
                    RoundButton(Icons.Copy).Pin(Align.TopRight, 18, 18).OnClick(console, static c => c.Copy()))));
    }

    static SceneObject Filter(ConsoleLineKind kind) =>
        QuietButton("0", ConsoleRow.SignOf(kind).Sign, Normal).Named($"{kind}").Height(96).Grow().Add(out CanvasGroup _);

    /// <summary>Its content is as high as all lines, but only those in view have rows.</summary>
    static SceneObject Lines(out ScrollView scroll)
    {
        var lines = Box("Lines").Add(out Image area).Add(out scroll).With(
            Box("View").Fill().Add(out RectMask _).Get(out scroll.Viewport).With(
                Box("Content").Pin(Align.Top).FillWidth().Get(out scroll.Content)));
        area.Color = Color.Clear;
        return lines;
    }
}
