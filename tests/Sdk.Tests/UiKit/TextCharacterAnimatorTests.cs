namespace Zorvane.Game.Tests.UiKit;

public sealed class TextCharacterAnimatorTests
{
    [Fact]
    public void Letters_are_animated_one_after_the_other_and_return_to_their_places()
    {
        using var host = new OffscreenHost();
        SceneObject.Create("Camera").Add<Camera>();

        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.With(Look.Title("a b").Get(out TextLabel label).Add(out TextCharacterAnimator letters));
        letters.transformData = new() { moveTo = new(0, 100) };
        letters.tweenSettings = new()
        {
            delayPerCharacter = 0.25f,
            durationPerCharacter = 0.5f,
            easeCurve = new(new(0, 0, 0, 1), new(1, 1, 1)),
            enableTweenColor = true,
        };
        host.Run(0.1);

        letters.PlayAnimation();
        Assert.Equal(2.5f, letters.GetTotalAnimationDuration(), 3);

        (float Rise, float Alpha)[] drawn = [];
        label.BeforeDraw += Watch;
        host.Run(0.45);
        Assert.InRange(drawn[0].Rise, 30, 50);   // has been moving for a fifth of a second
        Assert.Equal(1, drawn[0].Alpha);
        Assert.Equal(0, drawn[1].Rise);   // a space
        Assert.Equal((0, 0), drawn[2]);   // has not started yet

        letters.PlayAnimation();
        host.Run(2.2);
        label.Redraw();
        host.Run(0.1);
        Assert.All(drawn, static character => Assert.Equal((0, 1), character));

        letters.PlayAnimation();
        host.Run(1.2);
        label.Text = "ab";
        label.BeforeDraw -= Watch;
        letters.ResetAnimation();
        label.BeforeDraw += Watch;   // must run after the handler of the animation

        host.Run(0.45);
        Assert.InRange(drawn[0].Rise, 30, 50);

        host.Run(0.9);   // the previous animation would have ended by now
        Assert.Equal(2, drawn.Length);
        Assert.NotEqual(0, drawn[1].Rise);

        void Watch(Span<CharacterQuad> characters)
        {
            drawn = new (float, float)[characters.Length];
            for (var i = 0; i < drawn.Length; i++)
            {
                var rise = characters[i].Corners.BottomLeft.Y - label.Characters[i].Corners.BottomLeft.Y;
                drawn[i] = (rise, characters[i].Color.A);
            }
        }
    }
}
