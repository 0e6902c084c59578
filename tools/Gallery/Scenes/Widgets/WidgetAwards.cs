using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Animated text and medallions for celebrations.</summary>
static class WidgetAwards
{
    const string Frames = """
        wait 0.1; picture a; wait 0.15; picture b; wait 0.15; picture c; wait 0.15; picture d; wait 0.15; picture e; wait 0.15; picture f;
        wait 0.2; picture g; wait 0.5; picture h
        """;

    /// <summary>The letters fall into place.</summary>
    [Demo("widget/letters", Script = Frames)]
    static SceneObject Letters()
    {
        var page = Page("Letters").With(Title("Well done!", Huge).Pin(Align.Center).Add(out TextCharacterAnimator letters));
        letters.transformData = new()
        {
            moveFrom = new(0, 160), rotateZFrom = 40, scaleFrom = new(0.3f), colorFrom = new Color(1, 1, 1, 0), useUnclampedScale = true,
        };
        letters.tweenSettings = new()
        {
            delayPerCharacter = 0.05f, durationPerCharacter = 0.45f, easeCurve = new(new(0, 0, 0, 3), new(0.7f, 1.12f), new(1, 1)),
            numberOfLoops = 1, enableTweenColor = true, playOnEnable = true,
        };
        return page;
    }

    [Demo("widget/shine", Script = Frames)]
    static SceneObject Shine()
    {
        var cell = Box("Cell").AsRow(spacing: 60).Add(out ProgressionEventAwardShineAnimationSequence sequence).Add(out Shining _);
        sequence.awardAnimations = [.. Enumerable.Range(1, 3).Select(month =>
        {
            cell.With(Box("Place").Size(240, 240).Add(out ProgressionEventAwardShineAnimation place)
                .With(Box("Medallion").Fill().With(Art(Tiles.Gem(month), "Award").Fill())));
            place.sparkleTemplate = Glow(150).Pin(Align.Center, 50, 60);
            place.shineTemplate = Art(Icons.Minus).Tinted(Bright with { A = 0.7f }).Size(420, 420);
            place.shineTemplate.Rectangle.RotationZ = 60;
            place.shineStartPos = new(-260, 0);
            place.shineEndPos = new(260, 0);
            place.shineDelay = 0.1f * month;
            return place;
        })];
        return Page("Shine").With(cell.Pin(Align.Center));
    }

    sealed class Shining : Component
    {
        protected override void OnFirstFrame()
        {
            var sequence = Get<ProgressionEventAwardShineAnimationSequence>()!;
            foreach (var place in sequence.awardAnimations) place.Configure(place.Object.Children[0]);
            sequence.Play(null);
        }
    }
}
