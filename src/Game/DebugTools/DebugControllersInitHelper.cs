namespace Zorvane.Scripts.DebugTools;

/// <summary>Starts the debug tools once the game server has enabled debug mode for this install.</summary>
public sealed class DebugControllersInitHelper(
    GameServer gameServer,
    DebugScreenShower debugScreen,
    DebugModeStatusEmitter debugMode,
    IDebugGesturesDetector gestures,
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
            case "SetNextLanguage":
                LanguageManager.DebugSetLanguage(next: true);
                break;
            case "SetPrevLanguage":
                LanguageManager.DebugSetLanguage(next: false);
                break;
            case "OpenDebugPopup":
                // Do not open the menu while input is blocked: it could not be closed, and would hide whatever the game
                // is waiting for.
                if (navigation.InputEnabled) debugScreen.Show();
                break;
        }
    }
}
