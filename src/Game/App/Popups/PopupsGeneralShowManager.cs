using PopupsTriggerConfigHelper = Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Counts launches and the games started since the current launch. Trigger rules in remote config use these counts to schedule popups.
/// </summary>
public static class PopupsGeneralShowManager
{
    static readonly Dictionary<GameLogic.GameMode, int> gameStartCountDictionary = [];

    static PopupsGeneralShowManager() => Statics.OnReset(gameStartCountDictionary.Clear);

    /// <summary>The number of launches, including the current one.</summary>
    public static int AppStartGeneralCount => SDK.Stats.AppStartCount;
    public static int GameStartCount => gameStartCountDictionary.Values.Sum();
    public static PopupsTriggerConfigHelper.TriggerCondition LastTriggeredPopupConditions => new(AppStartGeneralCount, GameStartCount);

    public static void IncrementGameStartNumber(GameLogic.GameMode mode) => gameStartCountDictionary[mode] = GetGameStartCount(mode) + 1;

    public static int GetGameStartCount(GameLogic.GameMode mode) => gameStartCountDictionary.GetValueOrDefault(mode);

    /// <summary>Returns whether the trigger rules allow a popup at the current launch and game counts.</summary>
    public static bool CanShowPopup(string popupName) => PopupsTriggerConfigHelper.CanShowPopup(popupName, LastTriggeredPopupConditions);

    public static void DebugChangeGameStartCounter(GameLogic.GameMode mode, int newValue) => gameStartCountDictionary[mode] = newValue;
}
