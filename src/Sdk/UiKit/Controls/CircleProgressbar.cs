namespace Corvantis.UI;

/// <summary>A ring that closes as something goes on.</summary>
public sealed class CircleProgressbar : Component
{
    /// <summary>The filled image; the one on the object without it.</summary>
    public Image? progressBarImage;

    /// <summary>From 0 to 1.</summary>
    public float Progress
    {
        get => Ring.FillAmount;
        set => Ring.FillAmount = value;
    }

    Image Ring => progressBarImage ??= Get<Image>()!;
}
