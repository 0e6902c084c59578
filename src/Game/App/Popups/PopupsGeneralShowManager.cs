using PopupsTriggerConfigHelper = Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Scripts.Managers;

/// <summary>Counts launches, and games since the launch, for the remote trigger rules of popups.</summary>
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

    /// <summary>Whether the trigger rules allow the popup at the current number of launches and games.</summary>
    public static bool CanShowPopup(string popupName) => PopupsTriggerConfigHelper.CanShowPopup(popupName, LastTriggeredPopupConditions);

    public static void DebugChangeGameStartCounter(GameLogic.GameMode mode, int newValue) => gameStartCountDictionary[mode] = newValue;
}
