/*
 * Builds switches, sliders, text entries, dropdowns and scrolling columns from scene objects. Each
 * public method creates the parts, adds the control's component, hands it references to those
 * parts and returns the outer object for the caller to place. DrawTrack, DrawFrame and DrawKnob
 * paint the backgrounds, which are requested from Brush.Once by name. Entry and Choice use the
 * same names for their frames, so those drawings must stay the same in both.
 */
using SkiaSharp;
using Zorvane.Engine;

namespace Zorvane.Scripts;

public static partial class Look
{
    /// <summary>On or off.</summary>
    public static SceneObject Switch(string name = "Switch")
    {
        var whole = Sheet(name, Brush.Once("SwitchOff", static () => DrawTrack(60, 0xCDC2A9, 0xDACFB7))).Size(120, 60).Add(out SwitchMotion motion).Add(out motion.Toggle);
        // The knob of 46 in a track of 60 leaves about 7 units above and below, which matches its
        // distance from the left.
        return whole.With(
            Sheet("On", Brush.Once("SwitchOn", static () => DrawTrack(60, 0x2C9986, 0x1F7F70))).Fill().Get(out motion.On),
            Art(Brush.Once("Knob", static () => DrawKnob(46)), "Knob").Pin(Align.Left, 7, 1).Get(out motion.Knob));
    }

    /// <summary>A number along a line, from 0 to 1 unless the control says otherwise.</summary>
    public static SceneObject Slide(string name = "Slider")
    {
        var fill = Sheet("Fill", Brush.Once("SlideFill", static () => DrawTrack(24, 0x2C9986, 0x1F7F70))).Fill();
        var knob = Art(Brush.Once("SlideKnob", static () => DrawKnob(64)), "Handle");
        var line = Sheet("Line", Brush.Once("SlideLine", static () => DrawTrack(24, 0xCDC2A9, 0xDACFB7))).Fill(32, 32, 24, 24).With(fill, knob);
        // Fill and knob start at the left end, as for the lowest value: the fill's anchors enclose
        // no width.
        fill.Rectangle.AnchorMax = new(0, 1);
        knob.Rectangle.AnchorMin = knob.Rectangle.AnchorMax = new(0, 0.5f);
        var whole = Box(name).Size(480, 72).Add(out Image area).Add(out Slider slider).With(line);
        // The clear image spans the whole control, which is three times as high as the visible
        // line.
        area.Color = Color.Clear;
        (slider.Fill, slider.Handle, slider.TargetImage) = (fill.Rectangle, knob.Rectangle, knob.Get<Image>());
        return whole;
    }

    /// <summary>A line to type into, with a hint while it is empty.</summary>
    public static SceneObject Entry(string hint, string name = "Entry")
    {
        var frame = Sheet(name, Brush.Once("Entry", static () => DrawFrame(0xDACFB7, 3))).Size(600, 96);
        // Add runs before the arguments of With are evaluated, so field is already set when Get
        // stores the hint and label in it. Both fill the same view, so typed text appears where
        // the hint was.
        frame.Add(out TextField field).With(Box("View").Fill(30, 30, 0, 0).With(
            Note(hint, Normal).Named("Hint").Fill().Get(out field.Hint),
            Text("").Fill().Get(out field.Label)));
        field.TargetImage = frame.Get<Image>();
        field.Sprites = new(Selected: Brush.Once("EntryTyping", static () => DrawFrame(0x1F7F70, 5)));
        return frame;
    }

    /// <summary>One of several texts, chosen from a list.</summary>
    public static SceneObject Choice(params string[] options)
    {
        // This row is the template for the options. Its text ends 96 units before the right edge,
        // to stay clear of the check mark.
        var item = Sheet("Item", Brush.Once("ChoiceItem", static () => DrawTrack(88, 0xFFFEFA, 0xFFFEFA))).Height(88).Add(out DropdownItem line).Add(out Toggle toggle).With(
            Text("").Fill(30, 96, 0, 0).Get(out line.Text),
            Art(Icons.Check, "Check").Tinted(Leaf).Pin(Align.Right, 30).Get(out toggle.Mark));
        (line.Toggle, toggle.TargetImage) = (toggle, item.Get<Image>());
        toggle.Sprites = new(Highlighted: Chosen(), Pressed: Chosen(), Selected: Chosen());

        // The list hangs below the field: anchored to the field's bottom edge and as wide as it,
        // 500 units high, with its top 12 units lower. It stays hidden, like the row, because both
        // are templates.
        var list = Card("List").With(Scroll().Fill(12), item.Hidden());
        (list.Rectangle.AnchorMin, list.Rectangle.AnchorMax, list.Rectangle.Pivot) = (new(0, 0), new(1, 0), new(0.5f, 1));
        (list.Rectangle.SizeDelta, list.Rectangle.AnchoredPosition) = (new(0, 500), new(0, -12));

        var frame = Sheet("Choice", Brush.Once("Entry", static () => DrawFrame(0xDACFB7, 3))).Size(480, 96).Add(out Dropdown dropdown);
        frame.With(Text("").Fill(30, 96, 0, 0).Get(out dropdown.Caption), Art(Icons.Down, "Arrow").Pin(Align.Right, 24), list.Hidden());
        (dropdown.ListTemplate, dropdown.ItemTemplate, dropdown.TargetImage) = (list, line, frame.Get<Image>());
        dropdown.Sprites = new(Selected: Brush.Once("EntryTyping", static () => DrawFrame(0x1F7F70, 5)));
        dropdown.AddOptions(options);
        return frame;

        static Sprite Chosen() => Brush.Once("ChoiceItemChosen", static () => DrawTrack(88, 0xD6EEE3, 0xD6EEE3));
    }

    /// <summary>A column that scrolls when it is longer than its place.</summary>
    public static SceneObject Scroll(string name = "Scroll")
    {
        var content = Box("Content").AsColumn(spacing: 0, stretch: true);
        // Pinned to the top, the column grows downwards as it gets longer, and the mask on the
        // view cuts off what sticks out.
        content.Pin(Align.Top).FillWidth();
        var view = Box("View").Fill().Add(out RectMask _).With(content);
        var whole = Box(name).Add(out Image area).Add(out ScrollView scroll).With(view).Add(out Inside inside);
        area.Color = Color.Clear;
        (scroll.Viewport, scroll.Content, inside.Holder) = (view.Rectangle, content.Rectangle, content);
        return whole;
    }

    static Sprite DrawTrack(int height, uint top, uint bottom)
    {
        // The borders keep the ends in shape while the middle stretches. A height of 60 gives
        // borders of 27 and a middle of 18 by 6.
        var side = height / 2 - 3;
        // The radius is half the height up to 30, so a track of 24 has round ends, while a row of
        // 88 is a rectangle with rounded corners.
        return Sprite.Draw(height + 12, height, canvas => canvas.Round(new(0, 0, height + 12, height), Math.Min(height / 2f, 30), Opaque(top), Opaque(bottom)),
            new(side, side, side, side));
    }

    /// <summary>
    /// The borders of 32 exceed the corner radius of 28, so the corners keep their shape when the
    /// frame is stretched.
    /// </summary>
    static Sprite DrawFrame(uint line, float width) => Sprite.Draw(96, 96, canvas =>
    {
        canvas.Round(new(0, 0, 96, 96), 28, Opaque(0xFFFEFA));
        canvas.Rim(new(0, 0, 96, 96), 28, width, Opaque(line));
    }, new(32, 32, 32, 32));

    static Sprite DrawKnob(float size) => Sprite.Draw(size, size, canvas =>
    {
        var box = new SKRect(0, 0, size, size);
        canvas.Shadow(box, size / 2, 4, 4, 0.35f);
        canvas.Round(box, size / 2, Opaque(0xD6C7A1));
        // This disc ends 4 units higher than the darker one beneath, which stays visible as a
        // lower edge.
        canvas.Round(box with { Bottom = size - 4 }, size / 2, Opaque(0xFFFFFF), Opaque(0xF8F2E4));
    }, bleed: 20);
}
