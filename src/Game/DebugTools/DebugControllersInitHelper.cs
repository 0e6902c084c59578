namespace Zorvane.Scripts.DebugTools;

/// <summary>Starts the debug tools, once, when the game server marks this install as a tester's.</summary>
public sealed class DebugControllersInitHelper(
    GameServer gameServer, DebugScreenShower debugScreen, DebugModeStatusEmitter debugMode, IDebugGesturesDetector gestures,
    IZorvaneNavigation navigation)
{
    bool started;

    public void Init() => gameServer.RegisterInitCallHandler(_ =>
    {
        if (started || !gameServer.DebugMode) return;
        started = true;
        debugMode.InvokeDebugModeEnabledEvent();
        Log.Guard(static () => DebugConsole.Build().SetParent(Scene.Find<Canvas>()!.Object));
        gestures.GestureSymbolDetected += GestureSymbolDetected;
    });

    public void GestureSymbolDetected(string gestureName)
    {
        switch (gestureName)
        {
            case "SetNextLanguage": LanguageManager.DebugSetLanguage(next: true); break;
            case "SetPrevLanguage": LanguageManager.DebugSetLanguage(next: false); break;
            // While input rests nobody could leave the menu, and it would hide what the game waits for.
            case "OpenDebugPopup" when navigation.InputEnabled: debugScreen.Show(); break;
        }
    }
}
