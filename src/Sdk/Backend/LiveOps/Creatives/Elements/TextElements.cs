namespace Corvantis.LiveOps;

/// <summary>Shows a text sent by the service.</summary>
public sealed class LabelTextPopupComponent : BaseLiveOpsPopupElementComponent<TextLayoutValue>
{
    public TextLabel? Label;

    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.Text;

    protected override void PopulateInternal(TextLayoutValue value, ILiveOpsProcessDelegate processDelegate) =>
        Label!.Text = value.Text;
}

/// <summary>Shows one of the game's own texts in the player's language.</summary>
public sealed class LabelTextLocalisedPopupComponent : BaseLiveOpsPopupElementComponent<TextLocalisedLayoutValue>
{
    public TextLabel? Label;

    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.TextLocalised;

    protected override void PopulateInternal(TextLocalisedLayoutValue value, ILiveOpsProcessDelegate processDelegate) =>
        Label!.Text = processDelegate.GetTranslation(value.TextKey);
}

/// <summary>
/// Similar to <see cref="LabelTextLocalisedPopupComponent"/>, but also updates when the player changes the language.
/// </summary>
public sealed class TermTextLocalisedPopupComponent : BaseLiveOpsPopupElementComponent<TextLocalisedLayoutValue>
{
    public Localized? Localized;

    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.TextLocalised;

    protected override void PopulateInternal(TextLocalisedLayoutValue value, ILiveOpsProcessDelegate processDelegate) =>
        Localized!.Term = value.TextKey;
}

/// <summary>Shows the time remaining when the popup opens. Does not count down.</summary>
public sealed class TimerPopupElementComponent : BaseLiveOpsPopupElementComponent<TimerLayoutValue>
{
    public TextLabel? Label;

    public override ElementTypeManifest ElementTypeManifest => ElementTypeManifest.Timer;

    protected override void PopulateInternal(TimerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var left = value.TimeStamp - Time.Utc;
        Label!.Text = $"{left.Days}'d {left.Hours}'h";
    }
}
