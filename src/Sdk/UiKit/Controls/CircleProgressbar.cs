namespace Corvantis.UI;

/// <summary>A circular progress bar.</summary>
public sealed class CircleProgressbar : Component
{
    /// <summary>The image to fill; defaults to the one on this object.</summary>
    public Image? progressBarImage;

    /// <summary>The progress from 0 to 1.</summary>
    public float Progress
    {
        get => Ring.FillAmount;
        set => Ring.FillAmount = value;
    }

    Image Ring => progressBarImage ??= Get<Image>()!;
}
