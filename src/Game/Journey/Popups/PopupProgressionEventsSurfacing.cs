/*
 * Presents a journey in the shared popup and adds two steps of its own: an economy check for the
 * active event when the screen loads, and a play button that can start a level directly. Remote
 * config is read at the moment of the click, not when the popup opens.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>
/// Announces a new journey. The play button opens the map or the next level, depending on remote config.
/// </summary>
public sealed class PopupProgressionEventsSurfacing : PopupProgressionEventsBase
{
    IApplicationActionsManager actionsManager = null!;

    public static SceneObject Build() => Build<PopupProgressionEventsSurfacing>(
        "Begin",
        "A new journey begins",
        "Win levels and see what grows along the way.");

    [Inject]
    void Construct(IApplicationActionsManager actionsManager) => this.actionsManager = actionsManager;

    protected override string GetDetails() => "start";

    protected override (string? Heading, string? Message) GetTerms() =>
        (SaveData.SurfacingHeadingTranslationKey, SaveData.SurfacingMessageTranslationKey);

    protected override void Remember(ref ProgressionEventsSave.EventState state) => state.PopupShown = true;

    protected override SceneObject? ChooseTemplate(ProgressionEventPopupsConfig popups) =>
        popups.PopupProgressionEventsSurfacing;

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        if (Journey.ActiveProgressionEventData is { } active) Journey.CheckEconomyActivation(active.EventData);
    }

    public override void OnClickPlayButton()
    {
        // Any value other than "open_active_level", including an empty one, leads to the base
        // class's handling.
        var opensLevel = RemoteConfig.GetString("journey_start_popup_flow") == "open_active_level";
        if (!opensLevel)
        {
            base.OnClickPlayButton();
            return;
        }
        if (!this.IsActive()) return;

        actionsManager.RunCommand(ApplicationActionsManager.Action.PlayJourneyGameAction, ScreenNameDetailed());
        // Checked after the command has run, because the popup closes itself here only if no
        // journey is active by then.
        if (!Journey.IsEventActive()) Close();
    }
}
