/// <summary>Displays a balance and its latest change.</summary>
/// <typeparam name="T">The currency.</typeparam>
public abstract class AbstractCurrencyDisplayer<T> : Component where T : AbstractCurrency<T>, new()
{
    /// <summary>Defaults to the text on the same object.</summary>
    public TextLabel? valueText;
    public TextLabel[] changeTexts = [];
    public bool changeTextHasPlusOnPositive = true;
    public ClipPlayer? motion;
    /// <summary>The clips that show a change. If <see cref="changeClip"/> is set, the other two are not used.</summary>
    public Clip? changeClip, increaseClip, decreaseClip;
    /// <summary>Whether the clip changes the displayed value by calling <see cref="ShowValue"/>.</summary>
    public bool changeValueByAnimationEvent;

    int balance, change;
    /// <summary>Whether <see cref="ShowValue"/> has been called since the last clip started.</summary>
    bool hasShownValue;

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
        hasShownValue = true;
        valueText!.Text = FormatNumber(balance);
    }

    /// <summary>Shows the latest change. Changes that occur while a clip is playing are added to the one already shown.</summary>
    void ShowChange()
    {
        var isPlaying = motion is { IsPlaying: true };
        var difference = Currency.BallanceWithPreset - balance;
        balance += difference;
        change = isPlaying ? change + difference : difference;
        var sign = change > 0 && changeTextHasPlusOnPositive ? "+" : "";
        foreach (var text in changeTexts) text.Text = sign + FormatNumber(change);
        if (!isPlaying)
        {
            hasShownValue = false;
            Play(changeClip ?? (change > 0 ? increaseClip : decreaseClip));
        }
        // Show the value now if no clip is going to do so: the display may be hidden, or the clip may already have called ShowValue.
        if (!changeValueByAnimationEvent || hasShownValue || motion is not { IsPlaying: true }) ShowValue();
    }

    void Play(Clip? clip)
    {
        if (motion is null || clip is null) return;
        motion.Add(clip);
        motion.Play(clip.Name);
    }

    static string FormatNumber(int number) => number.ToString(Localization.Current.Culture);
}
