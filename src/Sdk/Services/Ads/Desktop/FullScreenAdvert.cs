namespace Corvantis.Ads;

/// <summary>Covers the window, counts down, and lets the player go on.</summary>
public sealed class FullScreenAdvert : Component
{
    /// <summary>In seconds, until it counts as seen.</summary>
    public float Length;
    public CircleProgressbar ring = null!;
    public TextLabel seconds = null!;
    /// <summary>Shown in the ring at the end.</summary>
    public SceneObject check = null!;
    /// <summary>The way on, which opens at the end.</summary>
    public SceneObject goOn = null!;
    /// <summary>The way out before, where there is one.</summary>
    public SceneObject? leaveEarly;

    Action<bool>? ended;
    float shownFor;

    bool IsSeen => shownFor >= Length;

    /// <param name="ended">With true when the player has seen it to the end.</param>
    public void Play(Action<bool> ended) => this.ended = ended;

    public void OnClickContinue()
    {
        if (ended is not { } listener) return;
        ended = null;
        listener(IsSeen);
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
        if (IsSeen)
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
        seconds.Text = IsSeen ? "" : $"{MathF.Ceiling(Length - shownFor)}";
        if (check.ActiveSelf == IsSeen) return;
        check.SetActive(IsSeen);
        goOn.SetActive(IsSeen);
        leaveEarly?.SetActive(!IsSeen);
    }
}
