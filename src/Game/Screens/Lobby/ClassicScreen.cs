namespace Zorvane.Scripts.Screens;

/// <summary>The tab of the classic game: the player's best scores, and the way into the next attempt.</summary>
public sealed partial class ClassicScreen : BaseLobbyScreen<EmptyLobbyScreenIntent>
{
    public override LobbyScreen LobbyType => LobbyScreen.Classic;
    public override string ScreenName() => ScreenNames.ClassicScreen;
    protected override bool ShouldLogScreenShown() => true;
}
