namespace Zorvane.Scripts.Screens;

/// <summary>Base class for the popups shown when a journey ended before the player completed it.</summary>
public abstract class PopupProgressionEventsEndBase : PopupProgressionEventsBase
{
    protected override SceneObject? GetPopupDecoration() => Intent!.Config.surfacingPopupEndDecoration;
    protected override (string? Heading, string? Message) GetTerms() =>
        (SaveData.EndHeadingTranslationKey, SaveData.EndMessageTranslationKey);
    protected override void Remember(ref ProgressionEventsSave.EventState state) => state.WasPopupEndShown = true;

    /// <summary>A bundle has only one template for an end popup. Popups of the other kind use their default template.</summary>
    protected override SceneObject? ChooseTemplate(ProgressionEventPopupsConfig popups)
    {
        var template = popups.PopupProgressionEventsEnd;
        return template?.Get<PopupProgressionEventsEndBase>()?.GetType() == GetType() ? template : null;
    }
}
