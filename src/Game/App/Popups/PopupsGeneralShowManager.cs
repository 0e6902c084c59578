using PopupsTriggerConfigHelper = Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Counts the games started or resumed since launch, except tutorials, and checks whether trigger rules in remote
/// config allow a popup.
/// </summary>
public static class PopupsGeneralShowManager
{
    static readonly Dictionary<GameLogic.GameMode, int> gameStartCountDictionary = [];

    static PopupsGeneralShowManager() => Statics.OnReset(gameStartCountDictionary.Clear);

    /// <summary>The number of launches, including the current one.</summary>
    public static int AppStartGeneralCount => SDK.Stats.AppStartCount;
    public static int GameStartCount => gameStartCountDictionary.Values.Sum();
    public static PopupsTriggerConfigHelper.TriggerCondition LastTriggeredPopupConditions =>
        new(AppStartGeneralCount, GameStartCount);

    public static void IncrementGameStartNumber(GameLogic.GameMode mode) =>
        gameStartCountDictionary[mode] = GetGameStartCount(mode) + 1;

    public static int GetGameStartCount(GameLogic.GameMode mode) => gameStartCountDictionary.GetValueOrDefault(mode);

    /// <summary>
    /// Returns whether the trigger rules allow the popup, given the current numbers of launches and games.
    /// </summary>
    public static bool CanShowPopup(string popupName) =>
        PopupsTriggerConfigHelper.CanShowPopup(popupName, LastTriggeredPopupConditions);

    public static void DebugChangeGameStartCounter(GameLogic.GameMode mode, int newValue) =>
        gameStartCountDictionary[mode] = newValue;
}
