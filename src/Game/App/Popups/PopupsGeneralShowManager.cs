using PopupsTriggerConfigHelper = Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Checks whether trigger rules in remote config allow a popup, based on the number of launches and of games started or resumed since
/// launch.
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
