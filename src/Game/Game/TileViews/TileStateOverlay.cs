namespace Zorvane.Scripts.Game;

/// <summary>
/// An overlay that temporarily marks a tile as highlighted, greyed out or hinted. It fades in and out. The component is
/// disabled while nothing changes, to save processing time.
/// </summary>
[Requires(typeof(Image))]
public sealed class TileStateOverlay : Component
{
    const float PulseSeconds = 1.2f;
    const float MinPulseAlpha = 0.35f;

    /// <summary>Whether the overlay pulses to attract attention.</summary>
    public bool pulses;
    public float fadeSeconds = 0.12f;
    /// <summary>
    /// The image below the overlay. It is hidden while completely covered, because its edge would show through.
    /// </summary>
    public Image? coveredImage;

    bool isOn;
    float currentOpacity;
    float phase;
    float createdAt;

    /// <summary>
    /// Records the creation time, which is used to skip the fade-in if the overlay is shown in the same frame.
    /// </summary>
    protected override void OnCreated() => createdAt = Time.Now;

    public void Show(bool on)
    {
        if (isOn == on) return;

        isOn = on;
        phase = 0;
        if (Object.ActiveInHierarchy && Time.Now > createdAt) Enabled = true;
        else SetOpacity(on ? 1 : 0);
    }

    protected override void OnFrame()
    {
        phase += Time.Delta;

        var step = Time.Delta / fadeSeconds;
        SetOpacity(isOn ? Math.Min(currentOpacity + step, 1) : Math.Max(currentOpacity - step, 0));

        var isChanging = isOn ? pulses || currentOpacity < 1 : currentOpacity > 0;
        Enabled = isChanging;
    }

    void SetOpacity(float opacity)
    {
        currentOpacity = opacity;
        var picture = Get<Image>()!;
        picture.Color = picture.Color with { A = opacity * GetPulse() };
        picture.Enabled = opacity > 0;
        if (coveredImage.Alive()) coveredImage.Enabled = opacity < 1;
    }

    /// <summary>
    /// Returns the current strength of the pulse, between 1 and <see cref="MinPulseAlpha"/>. Always 1 if the overlay
    /// does not pulse.
    /// </summary>
    float GetPulse()
    {
        if (!pulses) return 1;

        var wave = 0.5f - 0.5f * MathF.Cos(phase / PulseSeconds * MathF.Tau);
        return float.Lerp(1, MinPulseAlpha, wave);
    }
}
