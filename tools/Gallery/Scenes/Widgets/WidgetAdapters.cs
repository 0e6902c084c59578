using static UIActionOnCondition;
using static UIConditionalActions;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>
/// Components that adapt a layout to its content and to the screen, and a scroll view that follows only one finger.
/// </summary>
static class WidgetAdapters
{
    [Demo("widget/adapters", Script = """
        wait 0.1; picture; click Offer; wait 0.2; picture offer; click Longer; wait 0.1; picture longer; size 720 960; wait 0.5
        picture short; size 540 1170; wait 0.5; picture long
        """)]
    static SceneObject Adapters()
    {
        var page = Page("Adapters").Add(out ScreenManager _).Add(out UIActionOnCondition rules).Add(out PopupScaler scaler);
        page.With(Box("Room").Fill().Get(out scaler.popupContainerBounds).With(
            Card("Panel").Size(800, 1000).Get(out scaler.popupRoot).With(
                Title("Shrinks on short screens").Pin(Align.Top, 0, 60),
                Text("Only on offer").Pin(Align.Top, 0, 180).Hidden().Get(out SceneObject offer),
                Rows().Pin(Align.Top, 0, 180).Get(out SceneObject rows),
                Box("Behind").Pin(Align.Bottom, 0, 240).Add(out Image plate).Add(out UITextBoundaries bounds),
                Text("A text").Pin(Align.Bottom, 0, 252).Get(out bounds.textRectTransform).Get(out TextLabel text),
                Row(
                    Text("Offer"), Switch("Offer").OnSwitch(offer, static (o, on) => o.SetActive(on)),
                    QuietButton("Longer").OnClick(text, static t => t.Text += " with more words")).Pin(Align.Bottom, 0, 60))));
        scaler.minPopupHeight = 1600;
        plate.Color = LeafTint;
        bounds.padding = new(48, 24);
        rules.uiConditionalGroups =
        [
            new()
            {
                frequency = Frequency.Continuously,
                uiConditions = [new() { condition = Condition.IsEnabled, uiObjects = [offer.Rectangle] }],
                uiActions = [new() { uiAction = UIActionSelect.Position, uiSceneObject = rows, newPosition = new(0, -84) }],
            },
        ];
        return page;
    }

    [Demo("widget/one-finger", Script = "picture; drag 540,1200 540,700; wait 0.5; picture scrolled")]
    static SceneObject OneFinger() => Page("Scroll").With(Card().Size(800, 900).Add(out SingleTouchScrollRect scroll).With(
        Box("View").Fill(12).Add(out RectMask _).Get(out scroll.Viewport).With(
            Box("Content").AsColumn(spacing: 0).Pin(Align.Top).Get(out scroll.Content).With(
                [.. Enumerable.Range(1, 30).Select(static i => Text($"Row {i}").Height(90))]))));

    /// <summary>Builds a tray whose height follows its visible rows.</summary>
    static SceneObject Rows()
    {
        var tray = Tray("Rows").Size(680, 0).Add(out PopupContentFlexibility flexible).Get(out flexible.resizeableRect).With(
            Box("List").Add(out flexible.layoutGroupExtended).AsColumn(spacing: 0).Size(680, 0).Pin(Align.Top, 0, 24));
        flexible.resizeableRectBaseHeight = 48;
        for (var i = 1; i <= 5; i++) flexible.layoutGroupExtended.Object.With(Text($"Row {i}").Height(90));
        foreach (var hidden in (int[])[1, 3]) flexible.layoutGroupExtended.Object.Children[hidden].SetActive(false);
        return tray;
    }
}
