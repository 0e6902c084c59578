/*
 * Checks when the game asks the store for an update and when it opens its web page instead. Start
 * puts the recording Store into the game while it is being set up and catches web links in pages,
 * so each test compares two lists: what the store was asked, in order, and which pages were
 * opened.
 */
namespace Zorvane.Game.Tests;

public sealed class UpdateTests : PopupTest
{
    /// <summary>Notes what it is asked for.</summary>
    sealed class Store : IStoreUpdateClient
    {
        public List<string> Asked { get; } = [];
        /// <summary>
        /// A function and not a value, so that a test can make the request throw.
        /// </summary>
        public Func<StoreUpdateInfo> Info { get; set; } = static () => new(StoreUpdateAvailability.Available);

        public async Task<StoreUpdateInfo> RequestInfo()
        {
            Asked.Add("info");
            // Each request is noted before the delay, so it is in the list even while the answer
            // is pending or if it fails.
            await Time.Delay(100);
            return Info();
        }

        public async Task<StoreUpdateResult> StartUpdate(StoreUpdateInfo info, StoreUpdateKind kind)
        {
            Asked.Add($"{kind}");
            await Time.Delay(100);
            return new(null);
        }

        public void CompleteUpdate() => Asked.Add("complete");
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
        // Set after the lobby has been seen, so links are caught from here on; returning true
        // reports them as opened.
        WebLinks.Instead = link =>
        {
            pages.Add(link.AbsoluteUri);
            return true;
        };
    }

    [Fact]
    public void An_update_is_offered_every_so_many_starts()
    {
        Set("native_app_update", "2");
        // With the setting at 2, starts 1 to 4 must leave 0, 1, 1 and 2 completed updates, which
        // is start / 2 in whole numbers.
        for (var start = 1; start <= 4; start++)
        {
            Start();
                Assert.Equal(start / 2, store.Asked.Count(static asked => asked == "complete"));
            Restart();
        }
        Assert.Equal(["info", "Flexible", "complete", "info", "Flexible", "complete"], store.Asked);
    }

    [Fact]
    public void A_store_without_an_update_shows_the_page_of_the_game_and_is_not_asked_again()
    {
        store.Info = static () => throw new TimeoutException("no network");
        Start();
        for (var i = 0; i < 2; i++)
        {
            Updates.ShowUpdateFlow(immediate: false);
            Host.Run(0.5);
        }
        // The failed answer is remembered: the second call opens the page again without a second
        // "info".
        Assert.Equal(["info"], store.Asked);
        Assert.Equal(2, pages.Count);
    }

    [Fact]
    public void A_demanded_update_begins_by_itself_and_the_button_does_not_wait_for_the_store()
    {
        Start();
        ZorvaneNavigation.Instance!.Push<ForceUpdateScreen>(animated: true);
        // Called in the same frame as the push, while the store has not answered yet. The page
        // opens at once, and the update begun by the screen still goes on to "Immediate".
        Updates.ShowUpdateFlow(immediate: true);
        Host.Run(0.5);
        Assert.Equal(["info", "Immediate"], store.Asked);
        Assert.Equal(["https://store.test/zorvane"], pages);
    }
}
