/// <summary>Displays a balance and, for a while, its latest change.</summary>
/// <typeparam name="T">The currency.</typeparam>
public abstract class AbstractCurrencyDisplayer<T> : Component where T : AbstractCurrency<T>, new()
{
    /// <summary>Defaults to the text on the same object.</summary>
    public TextLabel? valueText;
    public TextLabel[] changeTexts = [];
    public bool changeTextHasPlusOnPositive = true;
    public ClipPlayer? motion;
    /// <summary>The clip for every change or, if that is null, one for increases and one for decreases.</summary>
    public Clip? changeClip, increaseClip, decreaseClip;
    /// <summary>Whether the displayed value only changes when the clip calls <see cref="ShowValue"/>.</summary>
    public bool changeValueByAnimationEvent;

    int balance, change;
    /// <summary>Whether the current clip has already called <see cref="ShowValue"/>.</summary>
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
        valueText!.Text = FormatNumber(balance);
    }

    /// <summary>Changes that arrive while a clip is playing are added to the displayed one.</summary>
    void ShowChange()
    {
        var isPlaying = motion is { IsPlaying: true };
        var difference = Currency.BallanceWithPreset - balance;
        balance += difference;
        change = isPlaying ? change + difference : difference;
        foreach (var text in changeTexts) text.Text = change > 0 && changeTextHasPlusOnPositive ? $"+{FormatNumber(change)}" : FormatNumber(change);
        if (!isPlaying)
        {
            isCounted = false;
            Play(changeClip ?? (change > 0 ? increaseClip : decreaseClip));
        }
        // Show the value now if no clip will do it: none plays while the display is hidden, and each calls only once.
        if (!changeValueByAnimationEvent || isCounted || motion is not { IsPlaying: true }) ShowValue();
    }

    void Play(Clip? clip)
    {
        if (motion is null || clip is null) return;
        motion.Add(clip);
        motion.Play(clip.Name);
    }

    static string FormatNumber(int number) => number.ToString(Localization.Current.Culture);
}
