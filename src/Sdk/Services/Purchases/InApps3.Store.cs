/*
 * Receives the store's answers to initialisation and to payments. A paid product goes from
 * ProcessPurchase to VerifyPurchaseOnServer, which waits until VerifyReceipt has either granted
 * the rewards or reported a refusal. Only after the disk queue has been flushed is the purchase
 * confirmed to the store. IsTransactionInProgress is set from the store's callback until
 * verification ends. A failed payment has its intent revoked and is then reported.
 */
namespace Corvantis.IAP;

// Handles the store's callbacks, and submits paid purchases to the game server for verification.
public partial class InApps3 : IStoreListener
{
    const int RefusalStatusCode = 422;
    const int MaxRetryDelay = 10;

    /// <summary>How long a purchase waits for the game server before it is reported as failed or delayed.</summary>
    const int ServerTimeoutMilliseconds = 10_000;

    void IStoreListener.OnInitialized(IStoreController store)
    {
        SDK.Analytics.LogEvent(AnalyticEvents.IAPInitSuccess);
        Logger.Log($"{Tag} The store has been initialised");
        // Must be assigned before the filter below, which looks up each product in this store.
        this.store = store;

        var availableProducts = fullCatalog.Products.FindAll(IsProductAvailableForPurchase);
        // Replaces only the public catalogue. If the store lacks 2 of 5 products, Catalog lists 3,
        // while fullCatalog keeps all 5 for the next request.
        Catalog = new() { Name = fullCatalog.Name, Products = availableProducts };
        foreach (var missing in fullCatalog.Products.Except(availableProducts))
        {
            Logger.Log($"{Tag} Store product \"{missing.StoreId}\" is not available for purchase");
        }
        // Set last, because this makes IsAvailable true and lets waiting purchases continue, which
        // need both the store and the catalogue. TrySetResult tolerates a repeated callback.
        initialization?.TrySetResult(true);
    }

    void IStoreListener.OnInitializeFailed(InitializationFailureReason reason, string? message)
    {
        SDK.Analytics.LogEvent(AnalyticEvents.IAPInitFailed, new Dictionary<string, object?>
        {
            ["error"] = $"{reason}",
            ["message"] = message,
        });
        Logger.LogError($"{Tag} Failed to initialise the store: {reason}. {message}");
        // Reports failure as a result instead of an exception, so a waiting fetch still finishes
        // and raises CatalogUpdated.
        initialization?.TrySetResult(false);
    }

    void IStoreListener.ProcessPurchase(StoreProduct product)
    {
        IsTransactionInProgress = true;
        SDK.Analytics.LogEvent(AnalyticEvents.IAPProcessPurchase, new Dictionary<string, object?>
        {
            ["store_product_id"] = product.Id,
            ["transaction_id"] = product.TransactionId,
        });
        Logger.Log($"{Tag} ProcessPurchase({Describe(product)})");
        TaskExtensions.RunTask(() => VerifyPurchaseOnServer(product));
    }

    void IStoreListener.OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason) =>
        TaskExtensions.RunTask(async () =>
        {
            SDK.Analytics.LogEvent(AnalyticEvents.IAPPurchaseFailed, new Dictionary<string, object?>
            {
                ["store_product_id"] = product.Id,
                ["reason"] = $"{reason}",
            });
            Logger.Log($"{Tag} OnPurchaseFailed(\"{product.Id}\", {reason})");

            // Revoked before the failure is reported, so that a player who retries at once is less
            // likely to meet the error for a repeated intent. This can delay the report by up to
            // RevocationTimeoutMilliseconds.
            await RevokeIntent(CurrentProductId, product.Id);
            FailPurchase(product, reason);
        });

    async Task VerifyPurchaseOnServer(StoreProduct product)
    {
        var verification = VerifyReceipt(product);
        var firstCompleted = await Task.WhenAny(verification, Time.Delay(ServerTimeoutMilliseconds));
        // Only informs the listeners. Verification goes on, so a success or failure event can
        // still follow for the same product.
        if (firstCompleted != verification) OnPurchaseDelayed(product);
        await verification;

        Logger.Log($"{Tag} Finishing purchase ({Describe(product)})");
        IsTransactionInProgress = false;

        // The store forgets a purchase once it is confirmed, so first make sure that what the player bought is saved on
        // disk.
        var refusals = 0;
        while (!await DiskQueue.FlushAsync())
        {
            refusals++;
            await SDK.RetryCooldown(refusals, MaxRetryDelay);
        }
        // Reached after a refusal as well, because VerifyReceipt returns normally in both cases.
        store!.ConfirmPendingPurchase(product);
    }

    /// <summary>Submits the receipt to the game server, retrying until the server accepts or refuses it.</summary>
    async Task VerifyReceipt(StoreProduct product)
    {
        // Has no limit on attempts: network errors and other server errors lead to another try
        // after a cooldown.
        for (var attempt = 1; ; attempt++)
        {
            var answer = await GameServer.GameServer.LoggedCall<VerifyReceiptRequest, VerifyReceiptResponse2>(
                "/payments/verify", new() { Receipt = product.Receipt });
            if (answer.IsSuccessful)
            {
                Logger.Log($"{Tag} Successfully completed receipt verification ({Describe(product)})");
                ProcessSuccessfulPurchase(product, answer.Data!);
                return;
            }

            var error = answer.ErrorData;
            // Only status 422 counts as a refusal, also without error data. The same status with
            // RefusesToken set concerns the token and not the receipt, so it is retried.
            var isReceiptRefused = answer.HttpStatusCode == RefusalStatusCode && error is not { RefusesToken: true };
            if (isReceiptRefused)
            {
                Logger.LogError($"{Tag} /api/payments/verify failed. Code {error?.ErrorCode} \"{error?.Message}\"");
                await RevokeIntent(CurrentProductId, product.Id);
                FailPurchase(product, PurchaseFailureReason.Unknown);
                return;
            }

            await SDK.RetryCooldown(attempt, MaxRetryDelay);
        }
    }

    void ProcessSuccessfulPurchase(StoreProduct product, VerifyReceiptResponse2 response)
    {
        foreach (var reward in response.Items)
        {
            // Ties each reward to the store transaction that paid for it. All rewards are added
            // before SuccessfulPurchase is raised.
            reward.TransactionId = product.TransactionId;
            SDK.Rewards.AddReward(reward);
        }

        OnPurchaseSucceeded(product);
        Log.Guard(() => AnalyticsDelegate.PurchaseSuccess(CurrentProduct(product), product.TransactionId));
        // Sandbox purchases still grant rewards and raise the event, but are kept out of the
        // attribution figures.
        if (response.Sandbox) return;

        var metadata = product.Metadata;
        SDK.Attribution.SendPurchaseEvent(metadata.IsoCurrencyCode, metadata.LocalizedPrice, null);
    }

    static string Describe(StoreProduct product) => $"\"{product.Id}\", \"{product.TransactionId}\"";
}
