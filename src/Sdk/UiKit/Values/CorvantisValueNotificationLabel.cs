/*
 * Displays a signed difference in the colour of its sign and plays clips to open and close the
 * label. CorvantisValueLabel calls ShowValue when it starts to count and HideValue when the count
 * ends. Each clip stops the one before it.
 */
using System.Globalization;

namespace Corvantis.UI;

/// <summary>Briefly displays the amount by which a number has changed.</summary>
[Requires(typeof(ClipPlayer))]
public sealed class CorvantisValueNotificationLabel : Component
{
    public TextLabel label = null!;
    /// <summary>The pose in which the label is hidden.</summary>
    public Clip offAnimation = null!;
    public Clip openAnimation = null!;
    public Clip? closeAnimation;
    public Color positiveColour = Color.White;
    public Color negativeColour = Color.White;

    ClipPlayer Player => field ??= Get<ClipPlayer>()!;

    public void ShowValue(long delta)
    {
        if (delta == 0) return;

        // The format has one section per sign: 1500 becomes +1500, and -20 stays -20.
        label.Text = delta.ToString("+0;-0", CultureInfo.InvariantCulture);
        label.FaceColor = delta > 0 ? positiveColour : negativeColour;
        PlayAnimation(openAnimation);
    }

    public void HideValue()
    {
        if (closeAnimation is not null) PlayAnimation(closeAnimation);
    }

    public void PlayAnimation(Clip clip)
    {
        Player.Stop();
        Player.Play(clip);
    }

    protected override void OnCreated() => PlayAnimation(offAnimation);
}
