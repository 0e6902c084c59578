using System.Collections;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.BundleObject;

/// <summary>The animal that marks the player's position on the path, such as a butterfly.</summary>
public sealed class MapCompanion : Component
{
    /// <summary>The delay before the first flutter, in seconds.</summary>
    const float FirstFlutterDelay = 4;
    /// <summary>The minimum time from one flutter to the next, in seconds.</summary>
    const float MinRest = 60;
    /// <summary>The maximum time from one flutter to the next, in seconds.</summary>
    const float MaxRest = 90;
    /// <summary>The duration of a wingbeat, in seconds.</summary>
    const float Beat = 0.12f;
    const int Beats = 4;

    static readonly Clip flutter = new Clip("Flutter", Beats * Beat)
        .Y("Body", new(0, 0), new(1.5f * Beat, 22), new(Beats * Beat, 0, Ease.InOutQuad))
        .Float<MapCompanion>(
            "",
            static companion => companion.rightWing.LocalScale.X,
            static (companion, open) => companion.OpenWings(open),
            [.. Enumerable.Range(0, 2 * Beats + 1).Select(CreateWingKey)]);

    public Rectangle leftWing = null!;
    public Rectangle rightWing = null!;
    public ClipPlayer player = null!;

    /// <param name="wing">The right wing; the left one is its mirror image.</param>
    public static SceneObject Build(Sprite body, Sprite wing)
    {
        var whole = Box("Companion")
            .Size(0, 0)
            .Pin(Align.Center, 0, 136)
            .Add(out MapCompanion companion)
            .Add(out companion.player);

        var leftWing = Wing().Get(out companion.leftWing);
        var rightWing = Wing().Get(out companion.rightWing);
        companion.OpenWings(1);

        return whole.With(Box("Body").Size(0, 0).With(leftWing, rightWing, Art(body)));

        SceneObject Wing()
        {
            var art = Art(wing).Pin(Align.Center);
            art.Rectangle.Pivot = new(0, 0.5f);
            return art;
        }
    }

    /// <summary>Creates a key of the wing animation. The wings are open at every other key.</summary>
    static ClipKey CreateWingKey(int index)
    {
        var open = index % 2 == 0 ? 1 : 0.3f;
        return new(index * Beat / 2, open, Ease.InOutQuad);
    }

    protected override void OnEnabled() => Run(FlutterNowAndThen());

    IEnumerator FlutterNowAndThen()
    {
        yield return Wait.Seconds(FirstFlutterDelay);
        while (true)
        {
            player.Stop();
            player.Play(flutter);
            yield return Wait.Seconds(float.Lerp(MinRest, MaxRest, GlobalRandom.Value));
        }
    }

    void OpenWings(float open)
    {
        leftWing.LocalScale = new(-open, 1, 1);
        rightWing.LocalScale = new(open, 1, 1);
    }
}
