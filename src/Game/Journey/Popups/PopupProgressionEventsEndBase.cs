namespace Zorvane.Scripts.Screens;

/// <summary>Base class for the popups shown when a journey ended before the player completed it.</summary>
public abstract class PopupProgressionEventsEndBase : PopupProgressionEventsBase
{
    protected override SceneObject? GetPopupDecoration() => Intent!.Config.surfacingPopupEndDecoration;

    protected override (string? Heading, string? Message) GetTerms() =>
        (SaveData.EndHeadingTranslationKey, SaveData.EndMessageTranslationKey);

    protected override void Remember(ref ProgressionEventsSave.EventState state) => state.WasPopupEndShown = true;

    /// <summary>
    /// Returns the journey's own template for this type of end popup, or null if its bundle has none.
    /// </summary>
    protected override SceneObject? ChooseTemplate(ProgressionEventPopupsConfig popups)
    {
        var template = popups.PopupProgressionEventsEnd;
        var popup = template?.Get<PopupProgressionEventsEndBase>();
        return popup?.GetType() == GetType() ? template : null;
    }
}
