/*
 * Takes a purchase from the player's request up to the store's payment dialog. Both MakePurchase
 * overloads go through Start, which records the product and the attempt, and then Purchase
 * announces the intent to the game server. Only an approved intent with an available store reaches
 * InitiatePurchase; every other answer ends in FailPurchase. An intent left open on the server
 * would block the next attempt, so the failure paths revoke it where one may exist.
 */
using System.Globalization;
using Corvantis.Network;

namespace Corvantis.IAP;

// Makes purchases. Each one is first announced to the game server, then the store asks the player to pay.
public partial class InApps3
{
    /// <summary>The game server's error code for a product that is already being purchased.</summary>
    const long IntentRepeated = 4103;

    /// <summary>The maximum time to wait for the game server to revoke an announced purchase.</summary>
    const int RevocationTimeoutMilliseconds = 3000;

    public override void MakePurchase(Product product, string storeProductId) =>
        Start(product, storeProductId, "/payments/intent", new IntentRequest());

    public override void MakePurchase(Product product, string storeProductId, string intentToken, string? configRef)
    {
        var intent = new SignedIntentRequest { IntentToken = intentToken, ConfigRef = configRef };
        Start(product, storeProductId, "/payments/signed_intent", intent);
    }

    void Start<TIntent>(Product product, string storeProductId, string endpoint, TIntent intent)
        where TIntent : IntentRequest
    {
        // Attempts with an invalid id count too. GiveUp compares this counter to see whether a
        // newer purchase has started.
        var count = ++MakePurchaseCount;
        Logger.Log($"{Tag} Starting purchase {count} for product \"{product.Id}\" with store id \"{storeProductId}\"");
        SDK.Analytics.LogEvent(AnalyticEvents.IAPMakePurchase, new Dictionary<string, object?>
        {
            ["qrv_product_id"] = product.Id,
            ["store_product_id"] = storeProductId,
            ["count"] = count.ToString(CultureInfo.InvariantCulture),
        });

        // The server expects a numeric id. For example, "42" passes, while "gold" or "3000000000",
        // which exceeds an int, fails before anything is announced.
        if (!int.TryParse(product.Id, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
        {
            Logger.LogError($"{Tag} Cannot purchase product \"{product.Id}\": its id is not a number");
            FailPurchase(null, PurchaseFailureReason.ProductUnavailable);
            return;
        }

        // Saved in the preferences because the store's callbacks carry only the store's product,
        // and may come in a later launch. Revocation and analytics read the id from here.
        CurrentProductId = id;
        Log.Guard(() => AnalyticsDelegate.PurchaseStarted(product));

        intent.ProductId = id;
        intent.StoreProductId = storeProductId;
        TaskExtensions.RunTask(() => Purchase(endpoint, intent));
    }

    async Task Purchase<TIntent>(string endpoint, TIntent intent) where TIntent : IntentRequest
    {
        var pendingAnswer = GameServer.GameServer.LoggedCall<TIntent, GameServerEmptyResponse>(endpoint, intent);
        // WhenAny does not cancel the call when the delay wins, so the server may still approve
        // the intent later. GiveUp handles that case.
        var firstCompleted = await Task.WhenAny(pendingAnswer, Time.Delay(ServerTimeoutMilliseconds));
        if (firstCompleted != pendingAnswer)
        {
            await GiveUp(pendingAnswer, intent);
            return;
        }

        var answer = await pendingAnswer;
        if (answer.IsSuccessful)
        {
            // The catalogue may have failed to load at launch. This gives it one more chance, and
            // IsAvailable is then checked again because either task may have finished first.
            if (!IsAvailable) await Task.WhenAny(FetchMissingCatalog(), Time.Delay(CatalogTimeoutMilliseconds));
            if (IsAvailable)
            {
                // The outcome arrives through ProcessPurchase or OnPurchaseFailed of the store
                // listener, so nothing is reported here.
                store!.InitiatePurchase(intent.StoreProductId);
                return;
            }

            Logger.LogError($"{Tag} Purchase of \"{intent.StoreProductId}\" failed: the store is unavailable");
            await RevokeIntent(intent.ProductId, intent.StoreProductId);
        }
        else if (answer.ErrorData?.ErrorCode == IntentRepeated)
        {
            Logger.Log($"{Tag} Attempting to revoke current intent to fix \"Duplicate intent\" error");
            await RevokeIntent(intent.ProductId, intent.StoreProductId);
        }
        // A repeated intent is reported as failed even after it was revoked; the player has to
        // start the purchase again.
        FailPurchase(null, PurchaseFailureReason.Unknown);
    }

    /// <summary>Reports a purchase as failed, because the game server has not responded in time.</summary>
    async Task GiveUp(
        Task<ResponseMessage<GameServerEmptyResponse, GameServerErrorResponse>> pendingAnswer, IntentRequest intent)
    {
        Logger.LogError($"{Tag} Purchase of \"{intent.StoreProductId}\" failed: the game server did not respond");
        // Read before FailPurchase, whose handlers may start a new purchase at once. If this was
        // attempt 7 and the counter is 8 when the late approval arrives, the intent is left alone.
        var count = MakePurchaseCount;
        FailPurchase(null, PurchaseFailureReason.Unknown);

        // The player was told that the purchase failed. If the server approves it late, revoke it, unless a new
        // purchase has started.
        var answer = await pendingAnswer;
        if (answer.IsSuccessful && count == MakePurchaseCount)
        {
            await RevokeIntent(intent.ProductId, intent.StoreProductId);
        }
    }

    /// <summary>Revokes an announced purchase, so that the product can be bought again.</summary>
    static Task RevokeIntent(long productId, string storeProductId)
    {
        var revocation = GameServer.GameServer.LoggedCall<IntentRequest, GameServerEmptyResponse>(
            "/payments/revoke", new() { ProductId = productId, StoreProductId = storeProductId });
        // Completes after the answer or the timeout, whichever is first, and does not examine the
        // answer. Callers therefore continue even if the revocation failed.
        return Task.WhenAny(revocation, Time.Delay(RevocationTimeoutMilliseconds));
    }

    void FailPurchase(StoreProduct? product, PurchaseFailureReason reason)
    {
        Logger.Log($"{Tag} Purchase failed. Reason: {reason}");
        OnPurchaseFailed(product, reason);
        Log.Guard(() => AnalyticsDelegate.PurchaseFailure(CurrentProduct(product), reason));
    }

    /// <summary>
    /// Rebuilds a product for analytics from the saved id; the store id is empty if the purchase
    /// never reached the store.
    /// </summary>
    static Product CurrentProduct(StoreProduct? product) => new()
    {
        Id = CurrentProductId.ToString(CultureInfo.InvariantCulture),
        StoreId = product?.Id ?? "",
        Type = Product.Paid,
    };
}
