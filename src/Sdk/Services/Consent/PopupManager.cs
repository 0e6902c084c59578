using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Corvantis.Popups;

/// <summary>
/// Shows the prompts for consent and permissions. Remote config specifies their order and when they appear.
/// </summary>
public sealed class PopupManager : SingletonLazyCreator<PopupManager>
{
    const string AppStartCountKey = "QRV_PopupManager_AppStartCount";
    const string IdfaName = "IDFA";

    readonly Dictionary<string, Popup> registeredPopups = [];
    readonly Dictionary<string, int> appStartCountPerPopup =
        PrefsEx.GetObject<Dictionary<string, int>>(AppStartCountKey, null) ?? [];
    bool appStartIncremented;
    int gameStartCount;

    /// <summary>Registers a prompt. An existing one with the same name is replaced.</summary>
    public void RegisterPopup(Popup popup) => registeredPopups[popup.Name] = popup;

    /// <summary>Counts this launch, separately for each prompt. Further calls do nothing.</summary>
    public void IncrementAppStartCount()
    {
        if (appStartIncremented) return;

        appStartIncremented = true;
        foreach (var (name, popup) in registeredPopups)
        {
            var count = appStartCountPerPopup.GetValueOrDefault(name);
            if (popup.IncrementAppStartCount())
            {
                count++;
                popup.LogAppStartIncremented(count);
            }
            else if (popup.ResetAppStartCount())
            {
                count = 0;
            }
            appStartCountPerPopup[name] = count;
        }
        SaveAppStartCount();
    }

    public void IncrementGameStartCount() => gameStartCount++;

    /// <summary>
    /// Shows all prompts that are due, one after the other. If one of them throws, the rest are skipped.
    /// </summary>
    public async Task ShowPopups(string source)
    {
        var order = PopupOrder();
        LogMessage($"ShowPopups(\"{source}\")");
        LogMessage($"Registered popups: {string.Join(", ", registeredPopups.Keys)}");
        LogMessage($"Popup order: {string.Join(", ", order)}");

        foreach (var name in order)
        {
            if (!registeredPopups.TryGetValue(name, out var popup))
            {
                LogMessage($"Popup \"{name}\" not registered");
                continue;
            }

            LogMessage($"ShouldShow \"{name}\"");
            var condition = new TriggerCondition(appStartCountPerPopup.GetValueOrDefault(name), gameStartCount);
            var shouldShow = popup.ShouldShow(condition);
            LogMessage($"> Result: {shouldShow}");
            if (shouldShow) await popup.Show(source);
        }
    }

    public void DebugChangeAppStart(int value)
    {
        foreach (var name in registeredPopups.Keys)
        {
            if (name != IdfaName) appStartCountPerPopup[name] = value;
        }
        SaveAppStartCount();
    }

    public void DebugChangeIdfaAppStart(int value)
    {
        appStartCountPerPopup[IdfaName] = value;
        SaveAppStartCount();
    }

    public void DebugChangeGameStartCounter(int value) => gameStartCount = value;

    internal static void LogMessage(string message) => Logger.Log($"[QRVSDK][Popups] {message}");

    void SaveAppStartCount()
    {
        PrefsEx.SetObject(AppStartCountKey, appStartCountPerPopup);
        Prefs.SaveSoon();
    }
}
