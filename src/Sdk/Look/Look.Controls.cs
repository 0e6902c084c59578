using SkiaSharp;
using static Corvantis.Sound.SoundEffectPlayer;

namespace Zorvane.Scripts;

// Switches, sliders, text fields, lists and other controls.
public static partial class Look
{
    // The distance of a switch's knob from the left edge.
    const float KnobXWhenOff = 7;
    const float KnobXWhenOn = 67;

    static readonly Clip switchedOn = SwitchClip("On", KnobXWhenOn, fillAlpha: 1);
    static readonly Clip switchedOff = SwitchClip("Off", KnobXWhenOff, fillAlpha: 0);
    static readonly Clip switchDisabled = new Clip("Disabled", 0.1f).Alpha("", new ClipKey(0.1f, 0.45f));
    static readonly Clip switchEnabled = new Clip("Enabled", 0.1f).Alpha("", new ClipKey(0.1f, 1));

    static readonly (uint Top, uint Bottom) TrackColors = (0xCDC2A9, 0xDACFB7);
    static readonly (uint Top, uint Bottom) FillColors = (0x2C9986, 0x1F7F70);
    static readonly (uint Top, uint Bottom) PaperColors = (0xFFFEFA, 0xFFFEFA);
    static readonly (uint Top, uint Bottom) TintColors = (0xD6EEE3, 0xD6EEE3);
    static readonly (uint Top, uint Bottom) DarkTintColors = (0xBFE2D4, 0xBFE2D4);

    /// <summary>An on/off switch.</summary>
    public static SceneObject Switch(string name = "Switch")
    {
        var track = SlicedImage(name, Strip(60, TrackColors)).Size(120, 60);
        track.Add(out CanvasGroup _).Add(out ToggleAnimation motion);
        motion.activeStateAnimation = switchedOn;
        motion.normalStateAnimation = switchedOff;
        motion.disabledAnimation = switchDisabled;
        motion.enabledAnimation = switchEnabled;

        var fill = SlicedImage("On", Strip(60, FillColors)).Fill();
        var knob = Knob(46).Pin(Align.Left, KnobXWhenOff, 1);
        return track.With(fill, knob).WithHoverHighlight(corner: 30).WithSound(Sounds.Toggle, Occurrence.Click);
    }

    /// <summary>A green disc with a check mark. Hiding <paramref name="check"/> leaves an empty ring.</summary>
    public static SceneObject Mark(out SceneObject check)
    {
        var ring = Art(Brush.Shared("Mark", static () => Sprite.Draw(56, 56, DrawRing)), "Mark");
        var disc = Art(Brush.Shared("Marked", static () => Sprite.Draw(56, 56, DrawDisc)), "Marked").Fill();
        check = disc.With(Art(Icons.Check).Tinted(Bright).Size(40, 40).Pin(Align.Center));
        return ring.With(check);

        static void DrawRing(SKCanvas canvas) =>
            canvas.Rim(new(0, 0, 56, 56), corner: 28, width: 5, Opaque(0xC9BC9E));

        static void DrawDisc(SKCanvas canvas) =>
            canvas.RoundRect(new(0, 0, 56, 56), corner: 28, Opaque(FillColors.Top), Opaque(FillColors.Bottom));
    }

    /// <summary>A slider. Its values range from 0 to 1 unless another range is set.</summary>
    public static SceneObject Slide(string name = "Slider")
    {
        var whole = Box(name).Size(480, 72).Add(out Image pressArea).Add(out Slider slider);
        pressArea.Color = Color.Clear;

        var track = SlicedImage("Line", Strip(24, TrackColors)).Fill(left: 32, right: 32, top: 24, bottom: 24);
        var fill = SlicedImage("Fill", Strip(24, FillColors)).Fill().Get(out slider.Fill);
        var handle = Knob(64).Named("Handle").Get(out slider.Handle).Get(out slider.TargetImage);

        // The slider starts at 0, with no fill and the handle at the left end.
        slider.Fill.AnchorMax = new(0, 1);
        slider.Handle.AnchorMax = new(0, 0.5f);
        slider.Handle.AnchorMin = new(0, 0.5f);

        return whole.With(track.With(fill, handle));
    }

    /// <summary>A single-line text field that shows a placeholder while it is empty.</summary>
    public static SceneObject Entry(string hint, string name = "Entry")
    {
        var entry = Frame(name, out TextField field).Size(600, 96);
        var view = Box("View").Fill(left: 30, right: 30, top: 0, bottom: 0).Add(out RectMask _);
        var placeholder = Note(hint, Normal).Named("Hint").Fill().Get(out field.Hint);
        var text = Text("").Fill().Get(out field.Label);
        return entry.With(view.With(placeholder, text));
    }

    /// <summary>A multi-line text field, which scrolls if the text does not fit.</summary>
    /// <param name="lines">The number of lines that are visible at once.</param>
    public static SceneObject LongEntry(string hint, string name, int lines)
    {
        const float margin = 24;
        const float lineHeight = 1.37f * Normal;
        var entry = Entry(hint, name).Height(2 * margin + lines * lineHeight);
        var field = entry.Get<TextField>()!;
        field.Kind = ContentKind.Lines;

        var text = field.Label!.Object;
        text.Wrapped().Aligned(Align.TopLeft);
        field.Hint!.Object.Aligned(Align.TopLeft);

        var view = text.Parent!;
        view.Fill(left: 30, right: 30, top: margin, bottom: margin);
        return entry;
    }

    /// <summary>A dropdown list of text options.</summary>
    public static SceneObject Choice(params ReadOnlySpan<string> options) => Choice<Dropdown>(options);

    /// <inheritdoc cref="Choice(ReadOnlySpan{string})"/>
    public static SceneObject Choice<TDropdown>(params ReadOnlySpan<string> options) where TDropdown : Dropdown, new()
    {
        var frame = Frame("Choice", out TDropdown dropdown).Size(480, 96);
        var caption = Text("").Fill(left: 30, right: 96, top: 0, bottom: 0).Fitted().Get(out dropdown.Caption);
        var arrow = Art(Icons.Down, "Arrow").Pin(Align.Right, 24);

        var list = Card("List").Hidden().Get(out dropdown.ListTemplate);
        var option = Option().Hidden().Get(out dropdown.ItemTemplate);
        list.With(Scroll().Fill(12), option);
        PlaceBelow(list.Rectangle);

        frame.With(caption, arrow, list);
        dropdown.AddOptions([.. options]);
        return frame.WithSound(Sounds.Button, Occurrence.Click);

        static void PlaceBelow(Rectangle list)
        {
            list.AnchorMin = new(0, 0);
            list.AnchorMax = new(1, 0);
            list.Pivot = new(0.5f, 1);
            list.SizeDelta = new(0, 500);
            list.AnchoredPosition = new(0, -12);
        }
    }

    /// <summary>A column that scrolls if its content does not fit.</summary>
    public static SceneObject Scroll(string name = "Scroll")
    {
        var whole = Box(name).Add(out Image dragArea).Add(out ScrollView scroll);
        dragArea.Color = Color.Clear;

        var view = Box("View").Fill().Add(out ScrollMask mask).Get(out scroll.Viewport);
        mask.Scroll = scroll;
        var content = Box("Content").AsColumn(spacing: 0, stretch: true).Pin(Align.Top).FillWidth();
        content.Get(out scroll.Content);

        whole.With(view.With(content));
        whole.Add<ContentHolder>().Holder = content;
        return whole;
    }

    /// <summary>A list item that can be clicked, with one tint for hovering and a stronger one for pressing.</summary>
    public static SceneObject ListItem<T>(string name, int height, out T control) where T : Selectable, new()
    {
        var item = SlicedImage(name, Strip(height, PaperColors)).Height(height).Add(out control);
        control.TargetImage = item.Get<Image>();
        control.Sprites = new(Highlighted: Strip(height, TintColors), Pressed: Strip(height, DarkTintColors));
        return item.WithSound(Sounds.Button, Occurrence.Click);
    }

    static Clip SwitchClip(string name, float knobX, float fillAlpha) => new Clip(name, 0.15f)
        .X("Knob", new ClipKey(0.15f, knobX))
        .Alpha("On", new ClipKey(0.15f, fillAlpha));

    /// <summary>An item of an open dropdown list. It is also tinted while it has the focus.</summary>
    static SceneObject Option()
    {
        var option = ListItem("Item", height: 88, out Toggle toggle).Add(out DropdownItem item);
        item.Toggle = toggle;
        toggle.Sprites = toggle.Sprites with { Selected = toggle.Sprites.Highlighted };

        var text = Text("").Fill(left: 30, right: 96, top: 0, bottom: 0).Fitted().Get(out item.Text);
        var check = Art(Icons.Check, "Check").Tinted(Leaf).Pin(Align.Right, 30).Get(out toggle.Mark);
        return option.With(text, check);
    }

    /// <summary>The outline of a control that contains text. It is green while the control has focus.</summary>
    static SceneObject Frame<T>(string name, out T control) where T : Selectable, new()
    {
        var frame = SlicedImage(name, Brush.Shared("Frame", static () => DrawFrame(0xC9BC9E, width: 3)));
        control = frame.Add<T>();
        control.TargetImage = frame.Get<Image>();
        control.Sprites = new(Selected: Brush.Shared("FrameFocused", static () => DrawFrame(0x1F7F70, width: 5)));
        return frame;
    }

    static Sprite DrawFrame(uint color, float width)
    {
        return Sprite.Draw(96, 96, Draw, border: new(32, 32, 32, 32));

        void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, 96, 96);
            canvas.RoundRect(box, corner: 28, Paper.ToSkia());
            canvas.Rim(box, corner: 28, width, Opaque(color));
        }
    }

    /// <summary>Returns a bar of this height with rounded ends, which can be stretched to any width.</summary>
    static Sprite Strip(int height, (uint Top, uint Bottom) colors) =>
        Brush.Shared("Strip", (height, colors), static look => DrawStrip(look.height, look.colors));

    static Sprite DrawStrip(int height, (uint Top, uint Bottom) colors)
    {
        var box = new SKRect(0, 0, height + 12, height);
        var corner = Math.Min(height / 2f, 42);   // the ends of a high strip are not fully round
        return Sprite.Draw(
            box.Width,
            box.Height,
            canvas => canvas.RoundRect(box, corner, Opaque(colors.Top), Opaque(colors.Bottom)),
            Brush.SideBorders(height / 2, height));
    }

    static SceneObject Knob(int size) => Art(Brush.Shared("Knob", size, DrawKnob), "Knob");

    static Sprite DrawKnob(int size)
    {
        return Sprite.Draw(size, size, Draw, bleed: 20);

        void Draw(SKCanvas canvas)
        {
            var box = new SKRect(0, 0, size, size);
            var corner = size / 2f;
            canvas.Shadow(box, corner, below: 4, blur: 4, strength: 0.35f);
            canvas.RoundRect(box, corner, Opaque(0xD6C7A1));
            canvas.RoundRect(box with { Bottom = size - 4 }, corner, Opaque(0xFFFFFF), Opaque(0xF8F2E4));
        }
    }
}
