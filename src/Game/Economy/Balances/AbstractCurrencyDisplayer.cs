/// <summary>Shows a balance, and beside it for a while how it changes.</summary>
/// <typeparam name="T">The currency.</typeparam>
public abstract class AbstractCurrencyDisplayer<T> : Component where T : AbstractCurrency<T>, new()
{
    /// <summary>The text on the object when it is not set.</summary>
    public TextLabel? valueText;
    public TextLabel[] changeTexts = [];
    public bool changeTextHasPlusOnPositive = true;
    /// <summary>Plays the clips.</summary>
    public ClipPlayer? motion;
    /// <summary>Plays at every change. Without it there is one for more and one for less.</summary>
    public Clip? changeClip, increaseClip, decreaseClip;
    /// <summary>The value waits until the clip calls <see cref="ShowValue"/>.</summary>
    public bool changeValueByAnimationEvent;

    int balance, change;
    /// <summary>The clip that plays has called for the value already.</summary>
    bool isCounted;

    protected override void OnFirstFrame()
    {
        valueText ??= Get<TextLabel>();
        balance = Currency.BallanceWithPreset;
        ShowValue();
        Currency.onBalanceChanged += ShowChange;
    }

    protected override void OnDestroyed() => Currency.onBalanceChanged -= ShowChange;

    static T Currency => AbstractCurrency<T>.Instance;

    public void ShowValue()
    {
        isCounted = true;
        valueText!.Text = Write(balance);
    }

    /// <summary>What comes while a clip plays is added to what that shows.</summary>
    void ShowChange()
    {
        var isPlaying = motion is { IsPlaying: true };
        var difference = Currency.BallanceWithPreset - balance;
        balance += difference;
        change = isPlaying ? change + difference : difference;
        foreach (var text in changeTexts) text.Text = change > 0 && changeTextHasPlusOnPositive ? $"+{Write(change)}" : Write(change);
        if (!isPlaying)
        {
            isCounted = false;
            Play(changeClip ?? (change > 0 ? increaseClip : decreaseClip));
        }
        // No clip will call for the value: none plays while the display is hidden, and each calls only once.
        if (!changeValueByAnimationEvent || isCounted || motion is not { IsPlaying: true }) ShowValue();
    }

    void Play(Clip? clip)
    {
        if (motion is null || clip is null) return;
        motion.Add(clip);
        motion.Play(clip.Name);
    }

    static string Write(int number) => number.ToString(Localization.Current.Culture);
}
