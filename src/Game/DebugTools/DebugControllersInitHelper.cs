namespace Zorvane.Scripts.DebugTools;

/// <summary>Starts the debug tools, once, when the game server marks this install as a tester's.</summary>
public sealed class DebugControllersInitHelper(
    GameServer gameServer, DebugScreenShower debugScreen, DebugModeStatusEmitter debugMode, IDebugGesturesDetector gestures)
{
    bool started;

    public void Init() => gameServer.RegisterInitCallHandler(_ =>
    {
        if (started || !gameServer.DebugMode) return;
        started = true;
        debugMode.InvokeDebugModeEnabledEvent();
        DebugConsole.Build().KeepAcrossScenes();
        gestures.GestureSymbolDetected += GestureSymbolDetected;
    });

    public void GestureSymbolDetected(string gestureName)
    {
        switch (gestureName)
        {
            case "SetNextLanguage": LanguageManager.DebugSetLanguage(next: true); break;
            case "SetPrevLanguage": LanguageManager.DebugSetLanguage(next: false); break;
            case "OpenDebugPopup": debugScreen.Show(); break;
        }
    }
}
