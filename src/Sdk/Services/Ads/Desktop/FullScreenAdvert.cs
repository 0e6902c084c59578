namespace Corvantis.Ads;

/// <summary>An ad that covers the window until the player continues after its countdown, or leaves early.</summary>
public sealed class FullScreenAdvert : Component
{
    /// <summary>The length of the countdown in seconds.</summary>
    public float Length;
    public CircleProgressbar ring = null!;
    public TextLabel seconds = null!;
    /// <summary>The check mark shown in the ring once the countdown has ended.</summary>
    public SceneObject check = null!;
    /// <summary>The Continue button, shown once the countdown has ended.</summary>
    public SceneObject continueButton = null!;
    /// <summary>The button for leaving early, hidden once the countdown has ended; null if there is none.</summary>
    public SceneObject? leaveButton;

    Action<bool>? ended;
    float shownFor;

    bool IsWatched => shownFor >= Length;

    /// <param name="ended">Called with true if the player has watched the ad to the end.</param>
    public void Play(Action<bool> ended) => this.ended = ended;

    public void OnClickContinue()
    {
        if (ended is not { } listener) return;

        ended = null;
        listener(IsWatched);
        Get<Animator>()!.Trigger("Close");
        Tweens.After(this, 0.3f, () => Object.Destroy());
    }

    protected override void OnFirstFrame()
    {
        Get<Animator>()!.Trigger("Open");
        ShowCountdown();
    }

    protected override void OnFrame()
    {
        if (IsWatched)
        {
            if (Keys.Down(Key.Escape)) OnClickContinue();
            return;
        }

        shownFor += Time.Delta;
        ShowCountdown();
    }

    void ShowCountdown()
    {
        ring.Progress = Math.Min(1, shownFor / Length);
        seconds.Text = IsWatched ? "" : $"{MathF.Ceiling(Length - shownFor)}";
        if (check.ActiveSelf == IsWatched) return;

        check.SetActive(IsWatched);
        continueButton.SetActive(IsWatched);
        leaveButton?.SetActive(!IsWatched);
    }
}
