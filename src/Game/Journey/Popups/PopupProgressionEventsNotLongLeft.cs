/*
 * Supplies the texts, decoration and template that turn the shared journey popup into a reminder,
 * while the flow itself stays in the base class.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>Reminds the player that their journey ends soon.</summary>
public sealed class PopupProgressionEventsNotLongLeft : PopupProgressionEventsBase
{
    public static SceneObject Build() => Build<PopupProgressionEventsNotLongLeft>(
        "EndsSoon",
        "Not long left",
        "The journey ends soon. How far will you get?");

    protected override string GetDetails() => "reminder";
    protected override SceneObject? GetPopupDecoration() => Intent!.Config.surfacingPopupNotLongLeftDecoration;

    protected override (string? Heading, string? Message) GetTerms() =>
        (SaveData.NotLongLeftHeadingTranslationKey, SaveData.NotLongLeftMessageTranslationKey);

    /// <summary>
    /// Writes through the ref parameter, so the flag lands in the caller's state. Saving that state
    /// is left to the caller.
    /// </summary>
    protected override void Remember(ref ProgressionEventsSave.EventState state) =>
        state.WasPopupNotLongLeftShown = true;

    protected override SceneObject? ChooseTemplate(ProgressionEventPopupsConfig popups) =>
        popups.PopupProgressionEventsNotLongLeft;
}
