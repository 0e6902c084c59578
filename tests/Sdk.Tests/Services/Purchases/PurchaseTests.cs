/*
 * Tests purchases as an exchange between the game, the game server and a simulated store. These
 * add their steps to one queue: the proxy adds payment requests, the store its messages, and the
 * handlers attached by Open add rewards and results. A typical test makes the server or the store
 * misbehave, calls Buy, lets time pass and compares TakeSteps with the expected sequence. It then
 * removes the fault and buys again, or calls Reconnect and Open to simulate the next launch with
 * the same store.
 */
using System.Collections.Concurrent;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class PurchaseTests : ServerTest
{
    const string Pack = "coins_350";

    // Error codes of the game server.
    const int ReceiptRejected = 4100;
    /// <summary>
    /// Unlike ProductUnknown, this code makes the game revoke the intent before the purchase fails.
    /// </summary>
    const int IntentRepeated = 4103;
    const int ProductUnknown = 4104;

    readonly ConcurrentQueue<string> steps = [];
    readonly SampleStore store;

    public PurchaseTests()
    {
        // The store is created once and passed to each Open, so its unconfirmed purchases outlive
        // a simulated restart.
        store = new(steps.Enqueue);
        Program.Proxy.RequestCompleted += exchange =>
        {
            // Catalogue requests are not part of a purchase and would blur the sequence. Other
            // payment requests are logged by the last part of their path.
            var isPaymentStep = exchange.Path.Contains("/payments/") && !exchange.Path.EndsWith("/catalog");
            if (isPaymentStep) steps.Enqueue(exchange.Path.Split('/')[^1]);
        };
        Open();
    }

    /// <summary>
    /// Looked up in the current catalogue at each use. The result is null if the pack is not
    /// listed, which one test relies on.
    /// </summary>
    static Product CoinPack => SDK.InApps.Catalog!.Products.Find(static product => product.StoreId == Pack)!;

    void Open()
    {
        SDK.InApps = new InApps3(store);
        // The handlers are attached before Init, because the store reports unconfirmed purchases
        // while it is initialised and their results would be missed otherwise.
        SDK.InApps.SuccessfulPurchase += _ => steps.Enqueue("success");
        SDK.InApps.FailedPurchase += (_, reason) => steps.Enqueue($"{reason}");
        SDK.Rewards.RewardReceived += reward =>
        {
            steps.Enqueue($"{reward.Reward!.Quantity} {reward.Reward.RewardType}");
            SDK.Rewards.ConsumeRewards(reward);
        };

        SDK.InApps.Init();
        // Leaves time for the catalogue and for resumed purchases, so their steps can be checked
        // right after Open.
        Wait(2);
    }

    static void Buy() => SDK.InApps.MakePurchase(CoinPack);

    /// <summary>
    /// Returns what has happened since the last call: requests to the game server ("intent", "verify" or "revoke"),
    /// messages of the store ("paid" or "confirmed"), rewards, and what the player is told.
    /// </summary>
    string TakeSteps()
    {
        var taken = string.Join(", ", steps);
        steps.Clear();
        return taken;
    }

    [Fact]
    public void A_purchase_is_confirmed_after_the_game_server_has_verified_it()
    {
        Buy();
        Wait(2);
        // The confirmation has to come last: once confirmed, the store no longer reports the
        // purchase, so an interruption before the reward would lose it.
        Assert.Equal("intent, paid, verify, 350 coins, success, confirmed", TakeSteps());

        Buy();   // the same product again
        Wait(2);
        Assert.Equal("intent, paid, verify, 350 coins, success, confirmed", TakeSteps());
    }

    [Theory]
    [InlineData("/intent", ProductUnknown, "intent, Unknown")]
    [InlineData("/intent", IntentRepeated, "intent, revoke, Unknown")]
    [InlineData("/verify", ReceiptRejected, "intent, paid, verify, revoke, Unknown, confirmed")]
    public void A_purchase_refused_by_the_game_server_fails_and_can_be_repeated(
        string refusedCall, int code, string expected)
    {
        // What follows a refusal depends on how far the purchase got. After payment, the store
        // also needs its confirmation, or it would report the refused purchase again at the next
        // launch.
        Program.Proxy.Interceptor = Faults.ForPath(refusedCall, Faults.Refuse(code));
        Buy();
        Wait(2);
        Assert.Equal(expected, TakeSteps());

        Program.Proxy.Interceptor = null;
        Buy();
        Wait(1);
        Assert.EndsWith("success, confirmed", TakeSteps());
        // The refused attempt counts too.
        Assert.Equal(2, InApps3.MakePurchaseCount);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("[null]")]
    public void A_purchase_completes_even_if_the_game_server_returns_no_items(string items)
    {
        Program.Proxy.Interceptor = Faults.ForPath("/verify", Faults.RespondWith($$"""{"items":{{items}}}"""));
        Buy();
        Wait(2);
        // There is no reward to hand out, but the purchase still has to be confirmed so that it
        // does not stay open.
        Assert.Equal("intent, paid, verify, success, confirmed", TakeSteps());
    }

    [Fact]
    public void Parallel_catalogue_requests_share_one_response()
    {
        // Discards the requests made during setup, so that only the two calls below are counted.
        TakeRequests("");
        var updates = 0;
        SDK.InApps.CatalogUpdated += () => updates++;

        // No time passes between the two calls, so the second starts while the first is still
        // waiting.
        TaskExtensions.RunTask(SDK.InApps.FetchCatalog);
        TaskExtensions.RunTask(SDK.InApps.FetchCatalog);
        Wait(1);
        Assert.Single(TakeRequests("/catalog"));
        Assert.Equal(1, updates);
    }

    [Fact]
    public void Videos_that_pay_for_an_item_are_listed_without_asking_the_store_for_them()
    {
        var adverts = SDK.InApps.Catalog!.Products.FindAll(static product => product.IsAd);
        Assert.NotEmpty(adverts);
        // ProductIds holds what the game passed to the store at its last initialisation.
        Assert.DoesNotContain(adverts, advert => store.ProductIds.Contains(advert.StoreId));
    }

    [Fact]
    public void Products_that_the_store_does_not_sell_are_not_listed()
    {
        // The store still finds the pack but marks it as unavailable, so the next fetch has to
        // drop it.
        store.UnsoldProduct = Pack;
        TaskExtensions.RunTask(SDK.InApps.FetchCatalog);
        Wait(1);
        Assert.Null(CoinPack);
    }

    [Fact]
    public void A_product_without_a_price_does_not_affect_the_others()
    {
        const string catalog = """
            { "products": [{ "type": "paid", "store_id": "coins_350" }, { "type": "paid", "store_id": "moon" }] }
            """;
        Program.Proxy.Interceptor = Faults.ForPath("/catalog", Faults.RespondWith(catalog));
        // SampleStore gives a price to whatever ID it is asked for, so this test uses the store
        // that the game chooses by default.
        SDK.InApps = new InApps3();
        SDK.InApps.Init();
        Wait(1);
        Assert.Equal([Pack], SDK.InApps.Catalog!.Products.Select(static product => product.StoreId));
    }

    [Fact]
    public void A_purchase_is_confirmed_only_after_its_rewards_are_on_disk()
    {
        var isDiskFull = true;
        // Queued before the purchase, this action holds up the writes that come after it. It is
        // tried again after a failure, so it succeeds once the flag below is cleared.
        DiskQueue.Add(() =>
        {
            if (isDiskFull) throw new IOException("The disk is full");
        });
        Buy();
        Wait(2);
        // The player already has the coins, but the confirmation waits for the disk.
        Assert.Equal("intent, paid, verify, 350 coins, success", TakeSteps());

        isDiskFull = false;
        Wait(3);
        Assert.Equal("confirmed", TakeSteps());
    }

    [Fact]
    public void A_late_approval_of_an_abandoned_purchase_does_not_revoke_the_next_one()
    {
        // Holds back the server's answer until the test releases it, after the game has given up.
        var approval = new TaskCompletionSource();
        Program.Proxy.Interceptor = Faults.ForPath("/intent", async (request, cancel) =>
        {
            // NoResponse also keeps the host from waiting for this request in real time.
            await Task.WhenAny(approval.Task, Faults.NoResponse(request, cancel));
            return await Faults.RespondWith("{}")(request, cancel);
        });
        Buy();
        Host.Frames(2);
        Host.Frame(11);   // the game waits for ten seconds
        Host.Frame();
        // "intent" is missing because requests are logged on completion, and this one is still
        // open.
        Assert.Equal("Unknown", TakeSteps());

        Program.Proxy.Interceptor = null;
        Buy();
        approval.SetResult();
        Wait(2);
        // One of the two intents is the late answer to the first purchase. It causes no "revoke",
        // which would have hit the second purchase.
        Assert.Equal("intent, intent, paid, verify, 350 coins, success, confirmed", TakeSteps());
    }

    [Fact]
    public void A_purchase_rejected_by_the_store_can_be_repeated()
    {
        store.Refusal = PurchaseFailureReason.PaymentDeclined;
        Buy();
        Wait(1);
        // The store's reason reaches the player unchanged, while refusals by the game server are
        // reported as "Unknown".
        Assert.Equal("intent, revoke, PaymentDeclined", TakeSteps());

        store.Refusal = null;
        Buy();
        Wait(1);
        Assert.EndsWith("success, confirmed", TakeSteps());
    }

    [Fact]
    public void An_unavailable_store_leaves_no_purchase_open()
    {
        // Taken before the store fails, so the purchase does not depend on what the next fetch
        // leaves in the catalogue.
        var pack = CoinPack;
        store.IsUnavailable = true;
        // The store checks IsUnavailable only when it is initialised, so the fetch has to lead
        // there for the fault to take effect.
        TaskExtensions.RunTask(SDK.InApps.FetchCatalog);
        Wait(1);

        SDK.InApps.MakePurchase(pack);
        Wait(10);
        Assert.Equal("intent, revoke, Unknown", TakeSteps());
    }

    [Fact]
    public void Receipt_verification_is_retried_with_increasing_delays()
    {
        Program.Proxy.Interceptor = Faults.ForPath("/verify", Faults.Status(500));
        Buy();

        List<int> attempts = [];
        for (var second = 0; second < 8; second++)
        {
            Wait(1);
            // TakeSteps also empties the queue, so each pass sees only the last second.
            if (TakeSteps().Contains("verify")) attempts.Add(second);
        }
        // The gaps are 1, 2 and 3 seconds. With a gap of 4, the next attempt falls into second 10,
        // within the wait of 4 seconds that follows these eight.
        Assert.Equal([0, 1, 3, 6], attempts);
        Assert.True(SDK.InApps.IsTransactionInProgress);

        Program.Proxy.Interceptor = null;
        Wait(4);
        Assert.Equal("verify, 350 coins, success, confirmed", TakeSteps());
        Assert.False(SDK.InApps.IsTransactionInProgress);
    }

    /// <summary>
    /// The message that gets lost is the store's "payment" or "confirmation", or a request to the game server.
    /// </summary>
    [Theory]
    [InlineData("payment", "intent", "")]
    [InlineData("/verify", "intent, paid", "verify, 350 coins, success, confirmed")]
    [InlineData("confirmation", "intent, paid, verify, 350 coins, success", "verify, success, confirmed")]
    [InlineData("/consume", "intent, paid, verify, 350 coins, success, confirmed", "")]
    public void Only_paid_and_unconfirmed_purchases_resume_at_the_next_launch(string lost, string before, string after)
    {
        // The value goes to both the store and the proxy, and only one of them recognises it. If
        // the payment is lost, nothing was paid and nothing resumes. If "/verify" is lost, the
        // reward follows at the next launch. If the confirmation is lost, the purchase is verified
        // again, but the coins are not given twice. If "/consume" is lost, the purchase is already
        // confirmed, so nothing is repeated.
        store.LostMessage = lost;
        Program.Proxy.Interceptor = Faults.ForPath(lost, Faults.Unreachable);
        Buy();
        Wait(0.9);
        Assert.Equal(before, TakeSteps());

        Reconnect();
        store.LostMessage = "";
        Program.Proxy.Interceptor = null;
        Open();
        Assert.Equal(after, TakeSteps());
    }

    [Fact]
    public void An_unpaid_purchase_can_be_repeated_after_a_restart()
    {
        // The store gives no answer at all, so the purchase is still open when the game restarts.
        store.LostMessage = "payment";
        Buy();
        Wait(1);

        Reconnect();
        store.LostMessage = "";
        Open();
        TakeSteps();

        Buy();
        Wait(1);
        Assert.Equal("intent, paid, verify, 350 coins, success, confirmed", TakeSteps());
    }

    /// <summary>A simulated store. When it is initialised, it reports unconfirmed purchases again.</summary>
    sealed class SampleStore(Action<string> log) : IStorePurchasing, IStoreController
    {
        /// <summary>
        /// Paid purchases by transaction ID. An entry stays until it is confirmed, which is what
        /// makes a purchase resume at the next launch.
        /// </summary>
        readonly Dictionary<string, StoreProduct> openPurchases = [];
        /// <summary>
        /// Set by Initialize, which has to run before a purchase is initiated.
        /// </summary>
        IStoreListener listener = null!;

        /// <summary>
        /// Null means that the store accepts purchases.
        /// </summary>
        public PurchaseFailureReason? Refusal { get; set; }
        public bool IsUnavailable { get; set; }
        /// <summary>The id of a product that the store knows but does not sell.</summary>
        public string UnsoldProduct { get; set; } = "";
        /// <summary>The message that gets lost: "payment" or "confirmation". Other values have no effect.</summary>
        public string LostMessage { get; set; } = "";
        public IReadOnlyCollection<string> ProductIds { get; private set; } = [];

        public void Initialize(IStoreListener listener, IReadOnlyCollection<string> productIds)
        {
            this.listener = listener;
            ProductIds = productIds;
            if (IsUnavailable)
            {
                listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable);
                return;
            }

            // The game receives the controller first, because it needs it to confirm the purchases
            // reported next.
            listener.OnInitialized(this);
            foreach (var purchase in openPurchases.Values) listener.ProcessPurchase(purchase);
        }

        /// <summary>
        /// Finds a product for whatever ID it is given, with the same price; only the unsold one is
        /// marked as unavailable.
        /// </summary>
        public StoreProduct Find(string productId) =>
            new(productId, new("1 €", 1, "EUR")) { AvailableToPurchase = productId != UnsoldProduct };

        public void InitiatePurchase(string productId)
        {
            if (Refusal is { } reason)
            {
                listener.OnPurchaseFailed(Find(productId), reason);
                return;
            }
            // Unlike a refusal, which is reported, this leaves the game without an answer.
            if (LostMessage == "payment") return;

            log("paid");
            var transaction = $"{Guid.NewGuid()}";
            var purchase = Find(productId) with
            {
                TransactionId = transaction,
                Receipt = $$"""{"Store":"local","TransactionID":"{{transaction}}","ProductID":"{{productId}}"}""",
            };
            // Stored before it is reported, so that a confirmation during that call finds the
            // entry.
            openPurchases[transaction] = purchase;
            listener.ProcessPurchase(purchase);
        }

        public void ConfirmPendingPurchase(StoreProduct product)
        {
            // The purchase stays in the dictionary, so the next Initialize reports it again.
            if (LostMessage == "confirmation") return;

            log("confirmed");
            openPurchases.Remove(product.TransactionId);
        }
    }
}
