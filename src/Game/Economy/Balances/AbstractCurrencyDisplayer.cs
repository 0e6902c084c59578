/// <summary>Displays a balance and its latest change.</summary>
/// <typeparam name="T">The currency.</typeparam>
public abstract class AbstractCurrencyDisplayer<T> : Component where T : AbstractCurrency<T>, new()
{
    /// <summary>Defaults to the text on the same object.</summary>
    public TextLabel? valueText;
    public TextLabel[] changeTexts = [];
    public bool changeTextHasPlusOnPositive = true;

    public ClipPlayer? motion;
    /// <summary>
    /// The clip for all changes. If it is set, <see cref="increaseClip"/> and <see cref="decreaseClip"/> are not used.
    /// </summary>
    public Clip? changeClip;
    public Clip? increaseClip;
    public Clip? decreaseClip;
    /// <summary>Whether the clip changes the displayed value by calling <see cref="ShowValue"/>.</summary>
    public bool changeValueByAnimationEvent;

    int balance;
    int change;
    /// <summary>Whether <see cref="ShowValue"/> has been called since the last clip started.</summary>
    bool hasShownValue;

    static T Currency => AbstractCurrency<T>.Instance;

    bool IsClipPlaying => motion is { IsPlaying: true };

    public void ShowValue()
    {
        hasShownValue = true;
        valueText!.Text = FormatNumber(balance);
    }

    protected override void OnFirstFrame()
    {
        valueText ??= Get<TextLabel>();
        balance = Currency.BallanceWithPreset;
        ShowValue();
        Currency.onBalanceChanged += ShowChange;
    }

    protected override void OnDestroyed() => Currency.onBalanceChanged -= ShowChange;

    /// <summary>
    /// Shows the latest change. Changes that occur while a clip is playing are added to the one already shown.
    /// </summary>
    void ShowChange()
    {
        var wasPlaying = IsClipPlaying;

        var difference = Currency.BallanceWithPreset - balance;
        balance += difference;
        change = wasPlaying ? change + difference : difference;

        var sign = change > 0 && changeTextHasPlusOnPositive ? "+" : "";
        foreach (var text in changeTexts) text.Text = sign + FormatNumber(change);

        if (!wasPlaying) PlayClip();

        // Show the value now if no clip is going to do so: the display may be hidden, or the clip may already have
        // called ShowValue.
        var willClipShowValue = changeValueByAnimationEvent && !hasShownValue && IsClipPlaying;
        if (!willClipShowValue) ShowValue();
    }

    void PlayClip()
    {
        hasShownValue = false;
        var clip = changeClip ?? (change > 0 ? increaseClip : decreaseClip);
        if (motion is null || clip is null) return;

        motion.Stop();
        motion.Play(clip);
    }

    static string FormatNumber(int number) => number.ToString(Localization.Current.Culture);
}
