/*
 * Shows lines and a followed path that run through five points which can be dragged. Points
 * creates the points, and either OnTrack gives them to a pair of lines or Path turns them into
 * control points for a moving target. Grip moves a point with the pointer, and the lines or the
 * path read the new shape from the same points. Small components on the page do what has to wait
 * for a frame, such as colouring a line or leaving a trail.
 */
using Corvantis.TechArt;
using CorvantisUILine = Zorvane.Scripts.UI.BundleObject.CorvantisUILine;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Lines and curves through points that can be dragged.</summary>
static class LineScenes
{
    [Demo("lines/caps", Script = """
        picture; drag Point2 900,900; picture dragged
        drag 700,1790 860,1790; wait 0.1; picture whole; drag Point4 Point3; picture touching
        drag Point2 800,1400; picture sharp
        """)]
    static SceneObject Caps() => OnTrack(CorvantisUILine.Build(Hollow), CorvantisUILine.Build(Leaf));

    [Demo("lines/filled", Script = """
        picture; drag Point2 900,900; picture dragged; drag 700,1790 860,1790; wait 0.1; picture whole
        drag 780,1790 200,1790; wait 0.1; picture empty
        """)]
    static SceneObject Filled()
    {
        // The glow is built as a child of the line, and the follow component added to the page
        // below gets both, so it can keep the glow at the line's tip.
        var filled = CorvantisUILine.BuildFilled(Color.White)
            .Get(out CorvantisUILine line)
            .With(Glow(140).Get(out Rectangle glow));
        var page = OnTrack(CorvantisUILine.BuildFilled(Hollow), filled)
            .Add(out Colors colors)
            .Add(out ProgressionEventsUIFollow follow);

        colors.Line = line;
        follow.UILine = line;
        follow.TargetRectTransform = glow;
        return page;
    }

    /// <summary>Builds a page with a line over its empty track, and a slider that fills the line.</summary>
    static SceneObject OnTrack(SceneObject empty, SceneObject filled)
    {
        var page = Page("Line").With(empty.Get(out CorvantisUILine track), filled.Get(out CorvantisUILine line));

        var points = Points(page);
        // Both lines get the same list and the same bevel, so the filled line stays exactly over
        // its track when a point is dragged. Give a change of either value to both.
        line.controlPoints = points;
        line.bevelSize = 140;
        track.controlPoints = points;
        track.bevelSize = 140;

        var slide = Slide().Pin(Align.Bottom, 0, 96)
            .OnSlide(line, static (l, v) => l.HeadOffset = v)
            .Get(out Slider slider);
        page.With(slide);
        // Set last, when the handler already holds the line and the slider is on the page.
        slider.Value = 0.3f;
        return page;
    }

    /// <summary>
    /// The clip takes TargetTime from 0 to 1 in 3 seconds and loops, so a wait of 2.8 catches
    /// nearly a full lap. With InOutQuad a quarter of the time covers 2 × 0.25² = 0.125 of the way.
    /// Dots from the first lap are still there in the second picture.
    /// </summary>
    [Demo("lines/path", Script = "wait 2.8; picture; drag Point2 900,900; wait 2.8; picture dragged")]
    static SceneObject Path()
    {
        var page = Page("Path").Add(out UIFollowPath path).Add(out ClipPlayer player);
        path.controlPoints = [.. Points(page).Select(static p => p.Object.Add<UIFollowPathControlPoint>())];
        foreach (var point in path.controlPoints) point.SetOutHandle(new(0, 0.9f, 0));

        player.PlayOnEnable = new Clip("Follow", 3, loop: true).Float<UIFollowPath>(
            "", static p => p.TargetTime, static (p, v) => p.TargetTime = v, new(0, 0), new(3, 1, Ease.InOutQuad));

        page.With(Art(Tiles.Gem(1)).Get(out path.target)).Add(out Trace trace);
        trace.Path = path;
        return page;
    }

    static List<Rectangle> Points(SceneObject page)
    {
        (float, float)[] places = [(-380, -560), (340, -420), (-60, -40), (-360, 480), (360, 620)];
        var points = new List<Rectangle>();
        foreach (var (x, y) in places)
        {
            // The name is taken before the point joins the list, so the numbering runs from Point1
            // to Point5. The scripts drag points by these names, and the order of places is the
            // order of the control points.
            var sign = Art(Icons.Plus, $"Point{points.Count + 1}").Size(72, 72).Pin(Align.Center, x, y);
            page.With(sign.Add(out Grip _).Get(out Rectangle point));
            point.Object.Get<Image>()!.TakesHits = true;
            points.Add(point);
        }
        return points;
    }

    /// <summary>Makes its object follow the pointer while it is dragged.</summary>
    sealed class Grip : Component, IDrag
    {
        void IDrag.OnDrag(PointerEvent e)
        {
            // When the screen position can't be turned into a world position, the point stays
            // where it was.
            if (Rectangle.ScreenToWorld(e.Position, out var place)) Rectangle.WorldPosition = place;
        }
    }

    /// <summary>Sets the colours of the line and its tip.</summary>
    sealed class Colors : Component
    {
        public CorvantisUILine? Line;

        protected override void OnFirstFrame() =>
            Line!.MaterialController!.ChangeColor(new() { ProgressLineMainColor = Leaf, ProgressLineTipColor = Gold });
    }

    /// <summary>Leaves a trail of dots behind the target.</summary>
    sealed class Trace : Component
    {
        public UIFollowPath? Path;

        protected override void OnLateFrame()
        {
            if (Time.Frame % 2 > 0) return;

            // The dot becomes a child of the page, not of the target, so it stays behind when the
            // target moves on. Odd frames are skipped, which halves the number of objects made.
            Object.With(Box("Trace").Size(10, 10).Add(out Image dot));
            dot.Color = Coral;
            dot.Rectangle.WorldPosition = Path!.Target!.WorldPosition;
        }
    }
}
