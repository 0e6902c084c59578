/*
 * Puts layout helpers to work on live content: a page whose panel, rows and text plate adapt as
 * things change, and a card with a long list to scroll. The builders create the objects, collect
 * them through out targets into the helpers' fields, and leave the adapting to the helpers.
 * Adapters uses Rows for its tray, and its switch and button change the content so that the
 * helpers have something to react to.
 */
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
        wait 0.1; picture; click Offer; wait 0.2; picture offer
        click Longer; wait 0.1; picture longer; size 720 960; wait 0.5
        picture short; size 540 1170; wait 0.5; picture long
        """)]
    static SceneObject Adapters()
    {
        var page = Page("Adapters")
            .Add(out ScreenManager _)
            .Add(out UIActionOnCondition rules)
            .Add(out PopupScaler scaler);

        var title = Title("Shrinks on short screens").Pin(Align.Top, 0, 60);
        // The offer and the rows are pinned at the same height, 180 from the top. The rule below
        // therefore has to move the rows when the offer appears, or the two would overlap.
        var offer = Text("Only on offer").Pin(Align.Top, 0, 180).Hidden();
        var rows = Rows().Pin(Align.Top, 0, 180);

        var plate = Box("Behind").Pin(Align.Bottom, 0, 240).Add(out Image image).Add(out UITextBoundaries bounds);
        image.Color = LeafTint;
        bounds.padding = new(48, 24);

        var text = Text("A text").Pin(Align.Bottom, 0, 252)
            .Get(out bounds.textRectTransform)
            .Get(out TextLabel label);

        var controls = Row(
            Text("Offer"),
            Switch("Offer").OnSwitch(offer, static (o, on) => o.SetActive(on)),
            QuietButton("Longer").OnClick(label, static l => l.Text += " with more words"));

        var room = Box("Room").Fill().Get(out scaler.popupContainerBounds);
        var panel = Card("Panel").Size(800, 1000).Get(out scaler.popupRoot);
        scaler.minPopupHeight = 1600;

        rules.uiConditionalGroups =
        [
            new()
            {
                frequency = Frequency.Continuously,
                uiConditions = [new() { condition = Condition.IsEnabled, uiObjects = [offer.Rectangle] }],
                uiActions =
                    [new() { uiAction = UIActionSelect.Position, uiSceneObject = rows, newPosition = new(0, -84) }],
            },
        ];

        // The plate comes before the text so that it is drawn behind it.
        panel.With(title, offer, rows, plate, text, controls.Pin(Align.Bottom, 0, 60));
        return page.With(room.With(panel));
    }

    [Demo("widget/one-finger", Script = "picture; drag 540,1200 540,700; wait 0.5; picture scrolled")]
    static SceneObject OneFinger()
    {
        var card = Card().Size(800, 900).Add(out SingleTouchScrollRect scroll);
        var view = Box("View").Fill(12).Add(out RectMask _).Get(out scroll.Viewport);
        var content = Box("Content").AsColumn(spacing: 0).Pin(Align.Top).Get(out scroll.Content);
        // Thirty rows of 90 make 2700, about three times the card's height of 900, so there is
        // plenty to scroll.
        for (var i = 1; i <= 30; i++) content.With(Text($"Row {i}").Height(90));

        return Page("Scroll").With(card.With(view.With(content)));
    }

    /// <summary>Builds a tray whose height follows its visible rows.</summary>
    static SceneObject Rows()
    {
        var tray = Tray("Rows").Size(680, 0).Add(out PopupContentFlexibility flexible).Get(out flexible.resizeableRect);
        // The base height is what the tray needs besides its rows: 24 above the list, where it is
        // pinned, and 24 below.
        flexible.resizeableRectBaseHeight = 48;

        var list = Box("List")
            .Add(out flexible.layoutGroupExtended)
            .AsColumn(spacing: 0)
            .Size(680, 0)
            .Pin(Align.Top, 0, 24);
        for (var i = 1; i <= 5; i++) list.With(Text($"Row {i}").Height(90));
        // Hides Row 2 and Row 4, as children count from zero. Three rows stay visible, so the tray
        // should come to 3 × 90 + 48 = 318.
        list.Children[1].SetActive(false);
        list.Children[3].SetActive(false);

        return tray.With(list);
    }
}
