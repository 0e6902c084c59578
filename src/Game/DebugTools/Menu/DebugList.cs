using static Corvantis.GameServer.GameServerConfig;

namespace Zorvane.Scripts.DebugTools;

/// <summary>
/// The main page of the debug menu: the install's IDs, the server environment, commands that end the current game or
/// delete all data, and links to the other pages.
/// </summary>
public sealed class DebugList(
    IZorvaneNavigation navigation,
    GameServer gameServer,
    DebugSaveFiles files,
    IReadOnlyList<IBaseCategoryList> categories)
    : BaseDebugList(navigation)
{
    public override string ScreenName => ScreenNames.DebugScreen;

    protected override IEnumerable<DebugItem> GetItems() =>
    [
        DebugItem.Readout("IDFA", IDFAHelper.Get(), isPublic: true),
        DebugItem.Readout("IDFV", Device.Id, isPublic: true),
        DebugItem.Readout("External ID", gameServer.ExternalId, isPublic: true),
        DebugItem.Readout("Install ID", gameServer.InstallId, isPublic: true),
        DebugItem.Action("SDK Server", $"{gameServer.Config?.Environment}", () => Choose<ServerEnvironment>(UseServer)),
        DebugItem.Space(),
        DebugItem.Action("WIN game", () => EndGame(win: true)),
        DebugItem.Action("LOSE game", () => EndGame(win: false)),
        DebugItem.Space(),
        DebugItem.Action("Delete All Data", files.DeleteAllDataAndQuit),
        DebugItem.Space(),
        .. categories.Select(static category => DebugItem.Action(category.ScreenName, category.Show)),
    ];

    /// <summary>
    /// Switches to another server. Deletes all data and quits, because that server does not know this player.
    /// </summary>
    void UseServer(ServerEnvironment environment)
    {
        if (environment == gameServer.Config?.Environment) SaveEnvironment();
        else files.ReplaceAllDataAndQuit(SaveEnvironment);

        void SaveEnvironment() => DebugHelper.SetPrefsServerEnvironment((int)environment);
    }

    void EndGame(bool win)
    {
        Navigation.PopTo<GameScreen>(animated: true);
        DebugHelper.CurrentGameScreen?.GameController.DebugEndGame(win);
    }
}

/// <summary>Opens the debug menu. Its pages are created on first use.</summary>
public sealed class DebugScreenShower(LazyInject<DebugList> list)
{
    public void Show() => list.Value!.Show();
}
