using static Zorvane.Scripts.Look;

namespace Zorvane.Game.Tests.UiKit;

/// <summary>
/// Tests an animation in which each letter fades in while it rises by 100 units in half a second, and then sinks back.
/// The letters start a quarter of a second apart, the first one after the first quarter.
/// </summary>
public sealed class TextCharacterAnimatorTests : PageTest
{
    readonly TextLabel label;
    readonly TextCharacterAnimator letters;

    /// <summary>How far each character has risen, and its opacity, when it was last drawn.</summary>
    (float Rise, float Alpha)[] drawn = [];

    public TextCharacterAnimatorTests()
    {
        Canvas.With(Title("a b").Get(out label).Add(out letters));
        letters.transformData = new() { moveTo = new(0, 100) };
        letters.tweenSettings = new()
        {
            delayPerCharacter = 0.25f,
            durationPerCharacter = 0.5f,
            easeCurve = new(new(0, 0, 0, 1), new(1, 1, 1)),
            enableTweenColor = true,
        };
        Host.Run(0.1);
    }

    /// <summary>Records the characters from now on. The animation must have started, because it poses them.</summary>
    void Watch() => label.BeforeDraw += characters =>
    {
        drawn = new (float, float)[characters.Length];
        for (var i = 0; i < drawn.Length; i++)
        {
            var rise = characters[i].Corners.BottomLeft.Y - label.Characters[i].Corners.BottomLeft.Y;
            drawn[i] = (rise, characters[i].Color.A);
        }
    };

    [Fact]
    public void Letters_are_animated_one_after_the_other()
    {
        letters.PlayAnimation();
        Watch();

        Host.Run(0.45);
        var (first, space, last) = (drawn[0], drawn[1], drawn[2]);
        Assert.InRange(first.Rise, 30, 50);   // has been moving for a fifth of a second
        Assert.Equal(1, first.Alpha);
        Assert.Equal(0, space.Rise);
        Assert.Equal(0, last.Rise);   // has not started yet
        Assert.Equal(0, last.Alpha);
    }

    [Fact]
    public void Letters_return_to_their_places_even_if_the_animation_is_started_twice()
    {
        letters.PlayAnimation();
        Watch();
        Assert.Equal(2.5f, letters.GetTotalAnimationDuration(), 3);

        Host.Run(0.45);
        letters.PlayAnimation();
        Host.Run(2.2);
        label.Redraw();
        Host.Run(0.1);
        Assert.All(drawn, static character => Assert.Equal((0, 1), character));
    }

    [Fact]
    public void A_new_text_is_animated_from_the_start()
    {
        letters.PlayAnimation();
        Host.Run(1.2);

        label.Text = "ab";
        letters.ResetAnimation();
        Watch();
        Host.Run(0.45);
        Assert.Equal(2, drawn.Length);
        Assert.InRange(drawn[0].Rise, 30, 50);

        Host.Run(0.9);   // the previous animation would have ended by now
        Assert.NotEqual(0, drawn[1].Rise);
    }
}
