using SkiaSharp;

namespace Zorvane.Scripts;

public static partial class Look
{
    const string StarShape = "M50 6L63 33L93 37L71 58L77 88L50 74L23 88L29 58L7 37L37 33Z";

    /// <summary>
    /// Page indicator dots, with a larger dot for the current page. The number of dots is set by code.
    /// </summary>
    public static SceneObject Dots()
    {
        var dots = Box("Dots").AsRow(spacing: 12).Add(out DottedScrollbar bar);
        bar.parent = dots.Rectangle;

        var template = Box("Dot").Size(30, 30).Hidden().Add(out bar.dotTemplate);
        var small = Dot(18, Hex(0xC9BC9E));
        var large = Dot(30, Leaf).Hidden();
        bar.dotTemplate.isOn = new() { { Bool.False, small }, { Bool.True, large } };
        return dots.With(template.With(small, large));
    }

    /// <summary>A slider with five stars, for giving a rating.</summary>
    public static SceneObject Stars()
    {
        const int count = 5;
        const int size = 120;
        var stars = Box("Stars").Size(count * size, size);
        stars.Add(out Image area).Add(out Slider slider).Add(out RateThisAppSlider rating);
        area.Color = Color.Clear;

        for (var i = 0; i < count; i++)
        {
            var star = EmptyStar("Star").Pin(Align.Left, i * size + 8).Add(out CorvantisToggle toggle);
            stars.With(star.With(GoldenStar("Lit").Fill().Get(out toggle.Mark)));
            rating.starToggles.Add(toggle);
        }

        // The slider starts half a star further left, so that a press anywhere on a star is rounded to that star.
        var way = Box("Way").Fill(left: -size / 2f, right: size / 2f, top: 0, bottom: 0);
        stars.With(way.With(Box("Place").Size(0, 0).Get(out slider.Handle)));

        slider.Max = count;
        slider.WholeNumbers = true;
        rating.ratingSlider = slider;
        slider.Changed.Wire(rating, static r => r.UpdateStars());
        return stars.WithSound(Sounds.Toggle);
    }

    /// <summary>Makes the links in a text clickable.</summary>
    public static SceneObject WithLinks(this SceneObject o)
    {
        o.Add(out TextAreaWithHyperlinks links).Get(out links.text);
        links.text.TakesHits = true;
        return o;
    }

    /// <summary>A golden star, which is also the icon for experience points.</summary>
    public static Sprite Star => DrawStar("GoldenStar", 0xFFD872, 0xF2A933);

    internal static SceneObject GoldenStar(string name) => Art(Star, name);

    public static SceneObject GoldenStar(float size) => GoldenStar("Lit").Size(size, size);

    static SceneObject Dot(int size, Color color)
    {
        var disc = Brush.Shared("Dot", (size, color), static dot => DrawDot(dot.size, dot.color.ToSkia()));
        var dot = Art(disc).Get(out Image image);
        image.PreserveAspect = true;
        return dot;
    }

    static Sprite DrawDot(int size, SKColor color) =>
        Sprite.Draw(size, size, canvas => canvas.RoundRect(new(0, 0, size, size), corner: size / 2f, color));

    static SceneObject EmptyStar(string name) => Art(DrawStar("EmptyStar", 0xDDD2BB, 0xD3C7AD), name);

    static Sprite DrawStar(string name, uint top, uint bottom) =>
        Brush.Shared(name, (top, bottom), static star => Sprite.Draw(104, 104, canvas =>
        {
            canvas.Scale(1.04f);
            canvas.Line(StarShape, 10, Opaque(star.bottom));
            canvas.Fill(StarShape, Opaque(star.top), Opaque(star.bottom));
        }));
}
