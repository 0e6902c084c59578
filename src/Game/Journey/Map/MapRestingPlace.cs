/*
 * Tracks the scroll velocity from frame to frame and, once a glide has stopped with no pointer
 * held, scrolls to the place passed to Set if it is close enough. A new press or a new place stops
 * that scroll.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>Scrolls the map back to the player's level when a swipe ends close to it.</summary>
public sealed class MapRestingPlace : Component, IPressObserver
{
    const float Reach = 260, LeastWay = 2, Seconds = 0.4f;

    public ScrollView scroll = null!;

    float place;
    bool glides;
    Tween? settling;

    /// <param name="place">As <see cref="ScrollView.VerticalPosition"/> counts.</param>
    public void Set(float place)
    {
        settling?.Kill();
        (this.place, glides) = (place, false);
    }

    void IPressObserver.OnPressBegan(PointerEvent e)
    {
        settling?.Kill();
        glides = false;
    }

    void IPressObserver.OnPressEnded(PointerEvent e) { }

    protected override void OnLateFrame()
    {
        var glidesOn = scroll.Velocity.Y != 0;
        if (glides && !glidesOn && !Pointer.Held) Settle();
        glides = glidesOn;
    }

    void Settle()
    {
        // The position is a fraction of the scrollable height: with 5000 units to scroll, 0.03
        // away makes 150 and settles, while 0.06 makes 300 and stays.
        var way = MathF.Abs(scroll.VerticalPosition - place) * (scroll.Content!.Size.Y - scroll.Viewport!.Size.Y);
        if (way is > LeastWay and < Reach)
            settling = UIHelpers.VerticalScrollTo(scroll, place, Seconds, out _).Ease(Ease.InOutQuad);
    }
}
