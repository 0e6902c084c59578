using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>A hand that goes from the figure to its place, again and again.</summary>
public sealed class TutorialHand : Component
{
    static readonly Clip
        lead = new Clip("Lead", 2.8f, loop: true)
            .Alpha("", new(0, 0), new(0.5f, 0), new(0.75f, 1), new(2.1f, 1), new(2.35f, 0))
            .Scale("", new(0, 1.25f), new(0.75f, 1.25f), new(0.95f, 1), new(1.95f, 1), new(2.1f, 1.2f))
            .Float<TutorialHand>("", static hand => hand.Way, static (hand, way) => hand.Way = way, new(0, 0), new(0.95f, 0), new(1.85f, 1, Ease.InOutQuad)),
        vanish = new Clip("Vanish", 0.15f).Alpha("", new ClipKey(0.15f, 0));

    public ClipPlayer player = null!;

    Vector3 from, to;
    float way;

    /// <summary>How much of the way lies behind the hand.</summary>
    float Way
    {
        get => way;
        set => Rectangle.WorldPosition = Vector3.Lerp(from, to, way = value);
    }

    /// <summary>The hand, not seen yet.</summary>
    public static SceneObject Build()
    {
        var root = Look.Hand().Add(out TutorialHand hand).Add(out hand.player).Tinted(Color.White with { A = 0 });
        hand.player.Clips = [lead, vanish];
        return root;
    }

    public void Show(Vector3 from, Vector3 to)
    {
        (this.from, this.to) = (from, to);
        player.Stop();
        player.Play(lead.Name);
    }

    public void Hide() => player.Play(vanish.Name);
}
