namespace Zorvane.Scripts.Screens;

/// <summary>What the journey is opened with.</summary>
public sealed class ProgressionEventMapIntent : LobbyScreenIntent<ProgressionEventMapIntent>
{
    public enum ScreenTabs { Map = 0, Awards = 1 }

    public ScreenTabs ScreenTab { get; set; }
}
