/*
 * Builds buttons, toggles, sliders, text fields and dropdowns from bare engine components, without
 * the Look helpers, and lets scripts take them through their states. The demo methods place
 * controls on a Page through one builder for each kind. Those builders rest on a few shared ones:
 * Box places an object, Face gives it a rounded background, Line adds text and Control attaches a
 * selectable with its sprites. The scripts use fixed coordinates as well as names, so moving a
 * control can break them.
 */
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Gallery.Scenes;

/// <summary>Every control in every state, in a plain look.</summary>
static class ControlScenes
{
    static readonly Color ink = new(0.2f, 0.22f, 0.3f), paper = new(1, 1, 1), green = new(0.27f, 0.75f, 0.65f);

    [Demo("controls/button", Script = """
        picture normal; move Play; wait 0.1; picture highlighted; press Play; picture pressed; move 540,1500; picture slid-off
        move Play; picture back; release; picture selected; click Play; picture clicked-twice
        """)]
    static SceneObject Buttons()
    {
        var page = Page();
        var count = Line(page, 80, 420, 920, "Clicks: 0");
        var play = Button(page, 80, 100, 440, "Play");
        var clicks = 0;
        // Counts up before the text is made, so the first click shows 1. The handler keeps the
        // local variable alive after the method has returned.
        play.Clicked.Add(() => count.Text = $"Clicks: {++clicks}");
        Button(page, 560, 100, 440, "Disabled").Interactable = false;
        var group = Box(page, 80, 260, 920, 120);
        // This button is disabled through its parent group and keeps its own Interactable
        // untouched, unlike the one above.
        group.Add<CanvasGroup>().Interactable = false;
        Button(group, 0, 0, 920, "Disabled by its group");
        return page;
    }

    [Demo("controls/toggle", Script = "picture off; press Toggle; picture pressed; release; picture on; click Toggle; picture off-again")]
    static SceneObject Toggles()
    {
        var page = Page();
        Toggle(page, 80, 100, "Toggle", "Sounds");
        Toggle(page, 80, 240, "On", "Music").IsOn = true;
        var disabled = Toggle(page, 80, 380, "Disabled", "Not now");
        (disabled.IsOn, disabled.Interactable) = (true, false);
        return page;
    }

    [Demo("controls/slider", Script = """
        picture start; drag Handle 700,150; picture dragged; click 200,150; picture jumped; drag 200,150 1070,800; picture end
        """)]
    static SceneObject Sliders()
    {
        var page = Page();
        var slider = Slider(page, 80, 120, "Slider");
        var value = Line(page, 80, 220, 920, "0.25");
        // Attached before the value is set, so the label follows that first change too.
        slider.Changed.Add(v => value.Text = $"{v:0.00}");
        slider.Value = 0.25f;
        // The parts are assigned from left to right, so 2.6 arrives when the maximum of 5 and the
        // whole steps already hold. With Value first, it would meet the old range.
        var whole = Slider(page, 80, 360, "Whole");
        (whole.Max, whole.WholeNumbers, whole.Value) = (5, true, 2.6f);
        var disabled = Slider(page, 80, 480, "Disabled");
        (disabled.Value, disabled.Interactable) = (0.7f, false);
        return page;
    }

    [Demo("controls/text-field", Script = """
        picture empty; click Name; picture focused; type Zoe & Max <size=0>; picture typed; press 250,160; move 400,160; picture selected
        release; type !; picture replaced; key Home; picture home
        key End; type  and a name that is much too long for its field; picture long
        click Number; type 12a5; picture number; click Password; type secret; picture password; key Return; picture done
        """)]
    static SceneObject TextFields()
    {
        var page = Page();
        Field(page, 80, 100, "Name", "Your name");
        Field(page, 80, 260, "Number", "A number").Kind = ContentKind.Integer;
        Field(page, 80, 420, "Password", "A password").Kind = ContentKind.Password;
        var disabled = Field(page, 80, 580, "Disabled", "Nothing to type");
        (disabled.Text, disabled.Interactable) = ("Disabled", false);
        return page;
    }

    [Demo("controls/dropdown", Script = """
        picture closed; click Dropdown; wait 0.1; picture open; key Down; key Down; picture by-arrows; key Return; picture chosen
        click Dropdown; move 540,400; wheel 0 -3; wait 0.5; picture scrolled; drag 540,600 540,450; picture dragged
        click 540,1500; picture closed-beside
        click Low; wait 0.1; picture upwards; key Escape; picture escaped
        """)]
    static SceneObject Dropdowns()
    {
        var page = Page();
        Dropdown(page, 80, 100, "Dropdown").AddOptions(Enumerable.Range(1, 12).Select(i => $"Level {i}"));
        // Sits so low that a list below it would reach down to 1600 + 130 + 500 = 2230, which
        // makes it the case for opening upwards.
        Dropdown(page, 80, 1600, "Low").AddOptions(["Easy", "Normal", "Hard"]);
        return page;
    }

    static SceneObject Page()
    {
        var page = new SceneObject("Page");
        Stretch(page.Rectangle);
        return page;
    }

    static Button Button(SceneObject parent, float x, float y, float width, string text)
    {
        var box = Face(parent, x, y, width, text);
        Line(box, 0, 0, width, text).Align = Align.Center;
        return Control<Button>(box);
    }

    /// <summary>
    /// The text lies beside the box, under the same parent: 120 for the box and 30 for the gap make
    /// 150. The mark of 60 is centred in the box by its offset of 30.
    /// </summary>
    static Toggle Toggle(SceneObject parent, float x, float y, string name, string text)
    {
        var box = Face(parent, x, y, 120, name);
        Line(parent, x + 150, y, 700, text);
        var mark = Box(box, 30, 30, 60, 60).Add<Image>();
        (mark.Sprite, mark.Color) = (Round(30, green), paper);
        var toggle = Control<Toggle>(box);
        toggle.Mark = mark;
        return toggle;
    }

    /// <summary>
    /// Doesn't use Control, because the image that shows the state is the handle and not the box.
    /// </summary>
    static Slider Slider(SceneObject parent, float x, float y, string name)
    {
        var box = Box(parent, x, y, 920, 60, name);
        var bar = box.Add<Image>();
        (bar.Sprite, bar.Kind) = (Round(30, ink), ImageKind.Sliced);
        var slider = box.Add<Slider>();
        var fill = new SceneObject("Fill", box).Add<Image>();
        (fill.Sprite, fill.Kind) = (Round(30, green), ImageKind.Sliced);
        Stretch(fill.Rectangle);
        // Has to follow Stretch, which sets this anchor to 1, 1. With 0, 1 the fill starts without
        // width at the left edge and at full height, and the slider then works on it through Fill.
        fill.Rectangle.AnchorMax = new(0, 1);
        var handle = new SceneObject("Handle", box).Add<Image>();
        // Anchored to the middle of the left edge. At 90 units in a bar of 60, the handle stands
        // out by 15 above and below.
        handle.Sprite = Round(45, paper);
        (handle.Rectangle.AnchorMin, handle.Rectangle.AnchorMax, handle.Rectangle.SizeDelta) = (new(0, 0.5f), new(0, 0.5f), new(90, 90));
        (slider.Fill, slider.Handle, slider.TargetImage) = (fill.Rectangle, handle.Rectangle, handle);
        return slider;
    }

    /// <summary>
    /// Hint and label lie at the same place in a view that is 40 units narrower than the box on
    /// both sides. The hint's colour is a faded copy, so the shared ink stays as it is.
    /// </summary>
    static TextField Field(SceneObject parent, float x, float y, string name, string hint)
    {
        var box = Face(parent, x, y, 920, name);
        var view = Box(box, 40, 0, 840, 120, "View");
        var field = Control<TextField>(box);
        field.Hint = Line(view, 0, 0, 840, hint);
        field.Hint.FaceColor = ink with { A = 0.4f };
        field.Label = Line(view, 0, 0, 840, "");
        return field;
    }

    static Dropdown Dropdown(SceneObject parent, float x, float y, string name)
    {
        var box = Face(parent, x, y, 920, name);
        var dropdown = Control<Dropdown>(box);
        dropdown.Caption = Line(box, 40, 0, 840, "");

        // Starts 10 units below the face, which is 120 high. The view inside leaves a border of 20
        // on all sides, and its mask cuts off what scrolls out.
        var list = Face(box, 0, 130, 920, "List", 500);
        var view = Box(list, 20, 20, 880, 460, "View");
        view.Add<RectMask>();
        var content = Box(view, 0, 0, 880, 0, "Content");
        content.Add<VerticalGroup>().Stretch = true;
        // The content starts with a height of 0 and is fitted to its items. Twelve options of 100
        // make 1200, more than the view's 460, so that list scrolls; three make 300 and fit.
        content.Add<SizeFitter>().Height = true;
        var scroll = list.Add<ScrollView>();
        (scroll.Viewport, scroll.Content, scroll.Vertical) = (view.Rectangle, content.Rectangle, true);

        var item = Face(list, 0, 0, 880, "Item", 100);
        // Tells the vertical group how high an item is, since an item's own children don't.
        item.Add<LayoutElement>().PreferredHeight = 100;
        var line = item.Add<DropdownItem>();
        // A line is 120 high and the item 100, so -10 centres the text.
        line.Text = Line(item, 40, -10, 700, "");
        line.Toggle = Control<Toggle>(item);
        var mark = Box(item, 800, 30, 40, 40).Add<Image>();
        mark.Sprite = Round(20, green);
        line.Toggle.Mark = mark;
        // List and item are templates for the dropdown to work from, so both are switched off once
        // they are complete and don't show on the closed control.
        item.SetActive(false);
        list.SetActive(false);
        (dropdown.ListTemplate, dropdown.ItemTemplate) = (list, line);
        return dropdown;
    }

    /// <summary>
    /// The box must already have an Image, as one from Face does, because that is the image whose
    /// sprite changes with the state.
    /// </summary>
    static T Control<T>(SceneObject box) where T : Selectable, new()
    {
        var control = box.Add<T>();
        control.TargetImage = box.Get<Image>();
        control.Sprites = new(Round(24, new(0.93f, 1, 0.98f)), Round(24, new(0.6f, 0.85f, 0.8f)), Round(24, new(1, 0.97f, 0.85f)));
        return control;
    }

    /// <summary>
    /// Sliced drawing keeps the corners at their size whatever the width, so one small sprite
    /// serves a button of 440 and a field of 920.
    /// </summary>
    static SceneObject Face(SceneObject parent, float x, float y, float width, string name, float height = 120)
    {
        var box = Box(parent, x, y, width, height, name);
        var image = box.Add<Image>();
        (image.Sprite, image.Kind) = (Round(24, paper), ImageKind.Sliced);
        return box;
    }

    static TextLabel Line(SceneObject parent, float x, float y, float width, string text)
    {
        var label = Box(parent, x, y, width, 120, "Text").Add<TextLabel>();
        (label.Text, label.Size, label.FaceColor, label.Align) = (text, 48, ink, Align.Left);
        return label;
    }

    static SceneObject Box(SceneObject parent, float x, float y, float width, float height, string name = "Box")
    {
        var box = new SceneObject(name, parent);
        // Anchors and pivot are at the parent's top left corner, where y grows upwards. Callers
        // count downwards from that corner instead, so y is negated: 80, 100 becomes 80, -100.
        box.Rectangle.AnchorMin = box.Rectangle.AnchorMax = box.Rectangle.Pivot = new(0, 1);
        box.Rectangle.AnchoredPosition = new(x, -y);
        box.Rectangle.SizeDelta = new(width, height);
        return box;
    }

    /// <summary>
    /// Anchors at opposite corners with no extra size make the rectangle exactly as large as its
    /// parent, also when that changes.
    /// </summary>
    static void Stretch(Rectangle rectangle) =>
        (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);

    /// <summary>
    /// The last argument gives borders as wide as the radius, which leaves 2 pixels in the middle
    /// to stretch: a radius of 24 makes a sprite of 50 by 50. A larger radius with the same border
    /// would deform the corners.
    /// </summary>
    static Sprite Round(int radius, Color color)
    {
        var size = radius * 2 + 2;
        return Sprite.Draw(size, size, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, Color = color.ToBytes() };
            canvas.DrawRoundRect(0, 0, size, size, radius, radius, paint);
        }, new(radius, radius, radius, radius));
    }
}
