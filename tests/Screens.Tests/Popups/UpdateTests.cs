/*
 * Checks when the game asks the store for an update and when it opens the store page instead.
 * Start() launches the lobby and installs a recording client that answers after a delay. The tests
 * then compare the recorded calls and the opened web links. Both lists belong to the test, so they
 * outlive a restart of the game.
 */
namespace Zorvane.Game.Tests;

public sealed class UpdateTests : PopupTest
{
    /// <summary>Records the calls that it receives.</summary>
    sealed class Store : IStoreUpdateClient
    {
        public List<string> Calls { get; } = [];
        public Func<StoreUpdateInfo> Info { get; set; } = static () => new(StoreUpdateAvailability.Available);

        public async Task<StoreUpdateInfo> RequestInfo()
        {
            // Recorded before the delay and before Info can throw, so a failed check counts as
            // well.
            Calls.Add("info");
            await Time.Delay(100);
            return Info();
        }

        public async Task<StoreUpdateResult> StartUpdate(StoreUpdateInfo info, StoreUpdateKind kind)
        {
            Calls.Add($"{kind}");
            await Time.Delay(100);
            return new(null);
        }

        public void CompleteUpdate() => Calls.Add("complete");
    }

    readonly Store store = new();
    readonly List<string> pages = [];

    static IUpdateManager Updates => Scene.Container.Resolve<IUpdateManager>();

    void Start()
    {
        SeeLobby(_ =>
        {
            ForceStore(StoreConfig.BuildVariant.Google);
            StoreUpdateHelper.Client = store;
        });
        RecordWebLinks(pages);
    }

    [Fact]
    public void An_update_is_offered_at_the_configured_interval_of_launches()
    {
        // With an interval of 2, launches 1 and 3 stay quiet while 2 and 4 make the offer.
        Set("native_app_update", "2");

        Assert.Empty(CallsDuringLaunch());
        Assert.Equal(["info", "Flexible", "complete"], CallsDuringLaunch());
        Assert.Empty(CallsDuringLaunch());
        Assert.Equal(["info", "Flexible", "complete"], CallsDuringLaunch());

        string[] CallsDuringLaunch()
        {
            Restart();
            store.Calls.Clear();
            Start();
            return [.. store.Calls];
        }
    }

    [Fact]
    public void If_the_update_check_fails_the_store_page_opens_and_the_check_is_not_repeated()
    {
        store.Info = static () => throw new TimeoutException("no network");
        Start();

        for (var i = 0; i < 2; i++)
        {
            Updates.ShowUpdateFlow(immediate: false);
            Host.Run(0.5);
        }

        // Both flows open the page, but only the first one asks the store.
        Assert.Equal(["info"], store.Calls);
        Assert.Equal(2, pages.Count);
    }

    [Fact]
    public void A_forced_update_starts_automatically_and_its_button_opens_the_store_page_during_the_check()
    {
        Start();
        Navigation.Push<ForceUpdateScreen>(animated: true);
        // The check that the screen started is still running, so this call opens the page instead
        // of starting a second check.
        Updates.ShowUpdateFlow(immediate: true);
        Host.Run(0.5);

        Assert.Equal(["info", "Immediate"], store.Calls);
        Assert.Equal(["https://store.test/zorvane"], pages);

        // By now that check has ended, so the same call starts a new one and opens no further
        // page.
        Updates.ShowUpdateFlow(immediate: true);
        Host.Run(0.5);
        Assert.Equal(["info", "Immediate", "info", "Immediate"], store.Calls);
        Assert.Single(pages);
    }
}
