/*
 * Shows two celebration effects, letters that fall into place and medallions that a shine crosses,
 * and photographs both at the same moments. Letters only configures an animator that plays by
 * itself once enabled. Shine builds three medallions and collects their animations into a
 * sequence, which the Shining component on the same row configures and starts on the first frame.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Animated text and medallions for celebrations.</summary>
static class WidgetAwards
{
    /// <summary>
    /// The pictures fall at about 0.1, 0.25, 0.4, 0.55, 0.7, 0.85, 1.05 and 1.55 seconds, close
    /// together while things move and with a late one for the rest state.
    /// </summary>
    const string Frames = """
        wait 0.1; picture a; wait 0.15; picture b; wait 0.15; picture c
        wait 0.15; picture d; wait 0.15; picture e; wait 0.15; picture f
        wait 0.2; picture g; wait 0.5; picture h
        """;

    /// <summary>The letters fall into place.</summary>
    [Demo("widget/letters", Script = Frames)]
    static SceneObject Letters()
    {
        var title = Title("Well done!", Huge).Pin(Align.Center).Add(out TextCharacterAnimator letters);
        letters.transformData = new()
        {
            moveFrom = new(0, 160),
            rotateZFrom = 40,
            scaleFrom = new(0.3f),
            colorFrom = new Color(1, 1, 1, 0),
            useUnclampedScale = true,
        };
        // The ten characters start 0.05 apart and take 0.45 each, so the last one ends near 9 ×
        // 0.05 + 0.45 = 0.9, before picture g. The curve rises to 1.12 before it settles at 1, and
        // useUnclampedScale above lets the scale follow it past full size.
        letters.tweenSettings = new()
        {
            delayPerCharacter = 0.05f,
            durationPerCharacter = 0.45f,
            easeCurve = new(new(0, 0, 0, 3), new(0.7f, 1.12f), new(1, 1)),
            numberOfLoops = 1,
            enableTweenColor = true,
            playOnEnable = true,
        };
        return Page("Letters").With(title);
    }

    [Demo("widget/shine", Script = Frames)]
    static SceneObject Shine()
    {
        var row = Box("Cell").AsRow(spacing: 60)
            .Add(out ProgressionEventAwardShineAnimationSequence sequence)
            .Add(out Shining _);
        row.With(
            ShiningMedallion(month: 1).Get(out ProgressionEventAwardShineAnimation first),
            ShiningMedallion(month: 2).Get(out ProgressionEventAwardShineAnimation second),
            ShiningMedallion(month: 3).Get(out ProgressionEventAwardShineAnimation third));
        sequence.awardAnimations = [first, second, third];
        return Page("Shine").With(row.Pin(Align.Center));
    }

    static SceneObject ShiningMedallion(int month)
    {
        var place = Box("Place").Size(240, 240).Add(out ProgressionEventAwardShineAnimation animation);
        animation.sparkleTemplate = Glow(150).Pin(Align.Center, 50, 60);
        animation.shineTemplate = Art(Icons.Minus).Tinted(Bright with { A = 0.7f }).Size(420, 420);
        animation.shineTemplate.Rectangle.RotationZ = 60;
        animation.shineStartPos = new(-260, 0);
        animation.shineEndPos = new(260, 0);
        // Staggers the shine along the row: months 1, 2 and 3 wait 0.1, 0.2 and 0.3.
        animation.shineDelay = 0.1f * month;

        return place.With(Box("Medallion").Fill().With(Art(Tiles.Gem(month), "Award").Fill()));
    }

    sealed class Shining : Component
    {
        protected override void OnFirstFrame()
        {
            var sequence = Get<ProgressionEventAwardShineAnimationSequence>()!;
            // Takes the first child as the award, so the medallion must stay the first thing added
            // to its place in ShiningMedallion. Configure has to reach every animation before
            // Play.
            foreach (var place in sequence.awardAnimations) place.Configure(place.Object.Children[0]);
            sequence.Play(null);
        }
    }
}
