/*
 * Shows one or two texts from the intent, one below the other in a single scroll area. Build
 * creates the empty labels, and OnScreenLoading fills them, so the intent has to be set before the
 * screen loads.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.DebugTools;

/// <param name="UpdatedData">An optional second text for comparison.</param>
public sealed record DebugViewerIntent(string TextData, string UpdatedData = "");

/// <summary>Shows a long text.</summary>
public sealed class DebugViewerScreen : BackwardScreen<DebugViewerIntent>
{
    public TextLabel viewerText = null!;
    public TextLabel updatedText = null!;

    public static SceneObject Build()
    {
        var page = Page("DebugViewerScreen").Add(out DebugViewerScreen screen);
        var backButton = RoundButton(Icons.Back).Pin(Align.TopLeft, Edge, Edge)
            .OnClick(screen, static s => s.OnBackButton());

        var text = LongText().Get(out screen.viewerText);
        var updatedText = LongText().Get(out screen.updatedText);
        var texts = Scroll().Fill(36).Get(out ScrollView scroll);
        // Both labels share one scrolled column, so the second text starts below the end of the
        // first.
        scroll.Content!.Object.AsColumn(spacing: 48, stretch: true).With(text, updatedText);

        return page.With(backButton, Card("Texts").Fill(Edge, Edge, 180, Edge).With(texts));

        static SceneObject LongText() => Text("", Small).Wrapped().Aligned(Align.TopLeft);
    }

    public override string ScreenName() => nameof(DebugViewerScreen);

    public override void OnScreenLoading()
    {
        viewerText.Text = Intent!.TextData;
        // Empty unless the caller gave a second text, in which case the label shows nothing.
        updatedText.Text = Intent.UpdatedData;
    }
}
