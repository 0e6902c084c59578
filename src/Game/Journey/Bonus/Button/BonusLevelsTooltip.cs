using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// A badge on the bonus levels button, shown if the levels are unlocked and the player has never opened the list.
/// </summary>
public sealed class BonusLevelsTooltip : Component
{
    public UIStateBool enabledState = [];

    ISavedValue<BonusLevelsSavedData> bonusLevelsSavedData = null!;
    IBonusLevelsManager bonusLevelsManager = null!;

    [Inject]
    void Construct(ISavedValue<BonusLevelsSavedData> bonusLevelsSavedData, IBonusLevelsManager bonusLevelsManager)
    {
        this.bonusLevelsSavedData = bonusLevelsSavedData;
        this.bonusLevelsManager = bonusLevelsManager;
    }

    /// <summary>Builds the badge for the corner of the button.</summary>
    public static SceneObject Build()
    {
        var place = Box("New").Size(0, 0).Floating().Pin(Align.TopRight, 12, 12).Add(out BonusLevelsTooltip tooltip);
        var badge = Badge("!").Pin(Align.Center).Hidden();
        tooltip.enabledState = new() { { Bool.False }, { Bool.True, badge } };
        return place.With(badge);
    }

    protected override void OnFirstFrame()
    {
        bonusLevelsSavedData.OnChangeObserved += Refresh;
        Refresh();
    }

    protected override void OnDestroyed() => bonusLevelsSavedData?.OnChangeObserved -= Refresh;

    void Refresh()
    {
        var wasListOpened = bonusLevelsSavedData.Value!.WasBonusLevelsPopupShown;
        enabledState.SetState(!wasListOpened && bonusLevelsManager.AreBonusLevelsUnlocked());
    }
}
