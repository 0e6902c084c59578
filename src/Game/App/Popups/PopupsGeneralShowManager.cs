using PopupsTriggerConfigHelper = Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Scripts.Managers;

/// <summary>Counts what the remote rules for popups ask for: the starts of the app, and the games since the last one.</summary>
public static class PopupsGeneralShowManager
{
    static readonly Dictionary<GameLogic.GameMode, int> gameStartCountDictionary = [];

    static PopupsGeneralShowManager() => Statics.OnReset(gameStartCountDictionary.Clear);

    /// <summary>With this one: 1 at the first start.</summary>
    public static int AppStartGeneralCount => SDK.Stats.AppStartCount;
    public static int GameStartCount => gameStartCountDictionary.Values.Sum();
    public static PopupsTriggerConfigHelper.TriggerCondition LastTriggeredPopupConditions => new(AppStartGeneralCount, GameStartCount);

    public static void IncrementGameStartNumber(GameLogic.GameMode mode) => gameStartCountDictionary[mode] = GetGameStartCount(mode) + 1;

    public static int GetGameStartCount(GameLogic.GameMode mode) => gameStartCountDictionary.GetValueOrDefault(mode);

    /// <summary>Whether the rules allow the popup after this many starts and games.</summary>
    public static bool CanShowPopup(string popupName) => PopupsTriggerConfigHelper.CanShowPopup(popupName, LastTriggeredPopupConditions);

    /// <summary>For testers.</summary>
    public static void DebugChangeGameStartCounter(GameLogic.GameMode mode, int newValue) => gameStartCountDictionary[mode] = newValue;
}
