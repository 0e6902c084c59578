/*
 * Tells the player that a new game needs a connection, and hands the answer back through the
 * intent. BlockingOfflinePlayHelper pushes the popup, waits for it to close and then reads
 * CanPlay. Build lays out the popup and connects its buttons, and OnScreenLoading selects the
 * message. Both buttons end in LogAndClose.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Describes a game that is blocked because the player is offline. The popup stores its result in
/// <see cref="CanPlay"/>.
/// </summary>
/// <param name="InitCallCompleted">Whether this installation is registered with the game server.</param>
public sealed record BlockingOfflinePlayPopupIntent(
    string ScreenName, GameLogic.GameMode GameMode, bool InitCallCompleted)
{
    /// <summary>
    /// Starts as false, so a popup that closes without a button click, such as when a later request
    /// replaces it, counts as a refusal.
    /// </summary>
    public bool CanPlay { get; set; }
}

/// <summary>Asks the player to connect to the internet. "Try again" starts the game if there is a connection.</summary>
public sealed class BlockingOfflinePlayPopup : BackwardScreen<BlockingOfflinePlayPopupIntent>
{
    /// <summary>
    /// Selects the message, depending on <see cref="BlockingOfflinePlayPopupIntent.InitCallCompleted"/>.
    /// </summary>
    public UIStateBool fetchedConfigState = new();

    IAnalytics analytics = null!;

    public static SceneObject Build()
    {
        var root = Popup("BlockingOfflinePlayPopup").Add(out BlockingOfflinePlayPopup popup);
        popup.Transparent = true;

        var closeButton = CloseButton().OnClick(popup, static p => p.OnClickCloseButton());
        var globe = Art(Icons.Globe).Tinted(Leaf).Size(144, 144);
        var title = Title("You’re offline").Term("Popup/Offline/Title").Wrapped().Width(700);

        var connectionLost = Paragraph("Connect to the internet to start a new game.")
            .Term("Popup/Offline/Message")
            .Width(700);
        var neverConnected = Paragraph("Connect to the internet once so the game can load its settings.")
            .Term("Popup/Offline/Never")
            .Width(700);
        // Both paragraphs are part of the layout, and the state decides between them: True for a
        // lost connection, False if the game has never connected.
        popup.fetchedConfigState = new() { { Bool.True, connectionLost }, { Bool.False, neverConnected } };

        var retryButton = MainButton("Try again")
            .Term("Popup/Offline/Retry")
            .Grow()
            .OnClick(popup, static p => p.OnClickContinueButton());
        return root.With(closeButton, globe, title, connectionLost, neverConnected, retryButton);
    }

    public override string ScreenName() => ScreenNames.BlockingOfflinePlayPopup;

    [Inject]
    void Construct(IAnalytics analytics) => this.analytics = analytics;

    public override Event ScreenShownEvent() => new()
    {
        ScreenName = ScreenName(),
        GameType = GameType,
        Subgame = analytics.CurrentSubGame,
        PayloadObject = Payload,
    };

    public override void OnScreenLoading() => fetchedConfigState.SetState(Intent!.InitCallCompleted);

    /// <summary>
    /// The connection is checked at the moment of the click. If the player is still offline, the
    /// popup closes anyway and the game stays blocked.
    /// </summary>
    public void OnClickContinueButton() => LogAndClose("continue", canPlay: !BlockingOfflinePlayHelper.IsPlayerOffline);

    public void OnClickCloseButton() => LogAndClose("close", canPlay: false);

    void LogAndClose(string button, bool canPlay)
    {
        // Ignores clicks once the popup is inactive, which could otherwise log twice or overwrite
        // the answer.
        if (!this.IsActive()) return;

        analytics.LogScreenInteraction(button, ScreenName(), GameType, Payload);
        // Must be set before Close, since the helper reads it as soon as the close task completes.
        Intent!.CanPlay = canPlay;

        // Capitalizes the name for the log, so "continue" becomes "Continue". The name must not be
        // empty, because its first character is read.
        var buttonName = $"{char.ToUpperInvariant(button[0])}{button[1..]}";
        BlockingOfflinePlayHelper.Log($"{buttonName} button clicked in popup, params: can_play = {canPlay}, "
            + $"is_player_offline = {BlockingOfflinePlayHelper.IsPlayerOffline}.");
        Close();
    }

    string? GameType => ZorvaneAnalytics.GetLoggingGameMode(Intent!.GameMode, isTutorial: false);
    Dictionary<string, object?> Payload => new() { ["source"] = Intent!.ScreenName.ToLowerInvariant() };
}
