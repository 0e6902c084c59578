/*
 * Answers one POST to the game's API. LocalServer creates an instance for each request while
 * holding its lock, so handlers can change accounts without locking. Answer resolves the token to
 * an account and passes it to the handler for the path, which changes it in memory and then saves
 * it. Exceptions that malformed input causes mostly leave this class, and LocalServer turns them
 * into a 400 response. If saving fails with an I/O error, LocalServer discards the loaded
 * accounts, and the unsaved changes with them.
 */
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The game server's API. The first call of a new install returns a token, which all other calls require.
/// </summary>
sealed class GameApi(
    Accounts accounts,
    Journal journal,
    Catalogue catalogue,
    DateTime now,
    bool treatsAllAsTesters,
    bool asksForConsent)
{
    /// <summary>
    /// These codes go into the response body. Reply.Refusal sends each with HTTP status 422, so the
    /// client has to tell them apart by the code.
    /// </summary>
    const int TokenMissing = 2000;
    const int TokenUnknown = 2020;
    const int IntentRepeated = 4103;
    const int ReceiptRejected = 4100;
    const int ProductUnknown = 4104;
    const int SaveOutdated = 4201;

    /// <summary>
    /// Derived from the same instant as the other timestamps, so one response cannot mix two days
    /// around midnight.
    /// </summary>
    readonly DateOnly today = DateOnly.FromDateTime(now);

    public Reply Answer(string path, JObject request)
    {
        // Has to come before the token check, because a new install has no token yet.
        if (path == "/install_init") return Register(request);

        var token = request.Text("token");
        if (token == "") return Reply.Refusal(TokenMissing, "Missing token");

        var account = accounts.FindByToken(token);
        if (account is null) return Reply.Refusal(TokenUnknown, "Unknown token");

        // LocalServer has removed "/api/v4" but kept the slash, so "/api/v4/init" arrives as
        // "/init". Both intent paths are handled alike.
        return path switch
        {
            "/init" => Reply.Json(CreateInitResponse(account)),
            "/events/log" => Log(account, request),
            "/rewards/unconsumed" => Reply.Json(new() { ["items"] = ListUnconsumed(account.Grants) }),
            "/rewards/consume" => Consume(account, request),
            "/save" => Save(account, request),
            "/load" => Load(account),
            "/payments/catalog" => GetProducts(),
            "/payments/intent" or "/payments/signed_intent" => CreateIntent(account, request),
            "/payments/revoke" => Revoke(account, request),
            "/payments/verify" => Verify(account, request),
            _ => Reply.Unknown,
        };
    }

    /// <summary>
    /// Also works for an install ID that already has an account. The install date is then set to
    /// today, so this response treats the player as new.
    /// </summary>
    Reply Register(JObject request)
    {
        var account = accounts.GetOrCreate(request.Text("install_id"));
        account.InstalledOn = now.Date;

        var token = accounts.IssueToken(account);
        return Reply.Json(CreateInitResponse(account, token));
    }

    /// <summary>
    /// Only Register passes a token; for "/init" the answer has no such property. A player counts
    /// as returning from the day after the install date: installed on the 5th, false on the 5th and
    /// true on the 6th.
    /// </summary>
    JObject CreateInitResponse(Account account, string? token = null)
    {
        // Cancel unfinished purchases, which an earlier launch may have left behind. Purchases that have already been
        // paid for are not affected, because they only need a receipt.
        if (account.Intents.Count > 0)
        {
            account.Intents.Clear();
            accounts.Save(account);
        }

        var answer = new JObject
        {
            ["account"] = new JObject { ["public_id"] = account.PublicId },
            ["settings"] = catalogue.Settings(today, isReturning: now.Date > account.InstalledOn),
            ["data_regulations"] = new JObject { ["gdpr"] = asksForConsent },
            ["debug"] = new JObject { ["enabled"] = treatsAllAsTesters },
            ["configs"] = catalogue.ConfigUrls(today),
            ["asset_bundle_config"] = catalogue.BundleUrls(today),
        };
        if (token is not null) answer["token"] = token;
        if (account.Progress is not null) answer["progress"] = account.Progress;
        return answer;
    }

    /// <summary>
    /// Missing events, or a value that is not an array, count as an empty list, for which the
    /// journal writes nothing. The reply is the same either way.
    /// </summary>
    Reply Log(Account account, JObject request)
    {
        journal.Add(now, account, "event", request["events"] as JArray ?? []);
        return Reply.Empty;
    }

    Reply Consume(Account account, JObject request)
    {
        // IDs that match none of the account's grants are ignored. The |= below never resets a
        // consumed grant, so the game can repeat the call.
        var ids = (request["user_reward_ids"] as JArray ?? []).Values<long>().ToHashSet();
        foreach (var grant in account.Grants) grant.IsConsumed |= ids.Contains(grant.Id);
        accounts.Save(account);
        return Reply.Empty;
    }

    /// <summary>
    /// Merges the changed documents into the stored save. Rejects the upload if another device has uploaded a newer
    /// save in the meantime, because merging would mix the progress of both devices.
    /// </summary>
    Reply Save(Account account, JObject request)
    {
        // Invalid Base64 or JSON throws here, before the account has been changed.
        var text = Encoding.UTF8.GetString(Convert.FromBase64String(request.Text("save")));
        var save = Documents.Parse(text);
        var progress = save["progress"] as JObject ?? [];
        var sentVersion = (long?)progress["version"] ?? 0;
        var storedVersion = (long?)account.Progress?["version"] ?? 0;
        // A lower version is refused only if it comes from a different install. If version 7 from
        // install A is stored, version 5 from B is refused, but version 5 from A is accepted.
        // Equal versions pass from either.
        if (sentVersion < storedVersion && progress.Text("install_id") != account.Progress!.Text("install_id"))
        {
            return Reply.Refusal(SaveOutdated, "Another device has a newer version of this save");
        }

        // Each document is replaced as a whole, and those missing from the upload keep their
        // stored content.
        foreach (var (key, value) in save["data"] as JObject ?? []) account.Save[key] = value?.DeepClone();
        // Continues from the higher of the two versions, so the stored number always grows: 5 sent
        // and 7 stored gives 8. The reply returns it to the client.
        progress["version"] = Math.Max(sentVersion, storedVersion) + 1;
        progress["updated_at"] = Documents.ToUnix(now);
        account.Progress = progress;
        accounts.Save(account);

        return Reply.Json(new() { ["progress"] = progress });
    }

    /// <summary>Returns the player's save, or an empty string if there is none.</summary>
    static Reply Load(Account account)
    {
        // Progress alone decides whether a save exists, because Save sets it with each accepted
        // upload.
        var save = account.Progress is { } progress
            ? new JObject { ["progress"] = progress, ["data"] = account.Save }.ToString(Formatting.None)
            : "";
        var encoded = Convert.ToBase64String(Encoding.UTF8.GetBytes(save));
        return Reply.Json(new() { ["save"] = encoded, ["signature"] = "" });
    }

    Reply GetProducts() =>
        Reply.Json(new() { ["name"] = "main", ["products"] = new JArray(catalogue.Products) });

    Reply CreateIntent(Account account, JObject request)
    {
        var product = (long?)request["product_id"] ?? 0;
        if (FindProduct(product) is null) return Reply.Refusal(ProductUnknown, $"Unknown product {product}");
        // An intent blocks another one for the same product until Verify, Revoke or an init
        // response removes it.
        if (account.Intents.Contains(product))
        {
            return Reply.Refusal(IntentRepeated, $"Product {product} is already being purchased");
        }

        account.Intents.Add(product);
        accounts.Save(account);
        return Reply.Empty;
    }

    /// <summary>
    /// Succeeds even if there is no such intent, in which case nothing is written.
    /// </summary>
    Reply Revoke(Account account, JObject request)
    {
        var product = (long?)request["product_id"] ?? 0;
        if (account.Intents.Remove(product)) accounts.Save(account);
        return Reply.Empty;
    }

    /// <summary>
    /// Accepts receipts from the simulated store. Each transaction is rewarded only once, however often it is
    /// submitted.
    /// </summary>
    Reply Verify(Account account, JObject request)
    {
        JObject receipt;
        // Caught here so that a damaged receipt gets the same code as a rejected one, not the
        // general 400 response.
        try
        {
            receipt = Documents.Parse(request.Text("receipt"));
        }
        catch (JsonException)
        {
            return Reply.Refusal(ReceiptRejected, "Invalid receipt");
        }

        var transaction = receipt.Text("TransactionID");
        var product = catalogue.Products.FirstOrDefault(sold => sold.Text("store_id") == receipt.Text("ProductID"));
        if (receipt.Text("Store") != "local" || transaction == "" || product is null)
        {
            return Reply.Refusal(ReceiptRejected, "The store has no record of this purchase");
        }

        // Finding grants of this transaction means that it has already been rewarded. The reply
        // then repeats those not yet consumed: if one of two was consumed, it lists the other.
        var grants = account.Grants.FindAll(grant => grant.Transaction == transaction);
        if (grants.Count == 0)
        {
            var id = (int)product["id"]!;
            // The result is ignored because a receipt is valid without an intent, which an init
            // call may have cleared since the payment.
            account.Intents.Remove(id);
            foreach (var reward in product["rewards"]!)
            {
                var grant = account.Grant((JObject)reward, "purchase", id, transaction);
                // FindAll returned a separate list, so this only collects the grants for the
                // reply.
                grants.Add(grant);
            }
            accounts.Save(account);
        }
        return Reply.Json(new() { ["items"] = ListUnconsumed(grants), ["sandbox"] = true });
    }

    JObject? FindProduct(long id) => catalogue.Products.FirstOrDefault(product => (long)product["id"]! == id);

    /// <summary>Returns the rewards that the game has not confirmed yet.</summary>
    static JArray ListUnconsumed(List<Account.GrantedReward> grants) =>
        new(grants.Where(static grant => !grant.IsConsumed).Select(ToJson));

    static JObject ToJson(Account.GrantedReward grant) => new()
    {
        ["user_reward_id"] = grant.Id,
        ["status"] = 0,
        ["reward"] = grant.Reward,
        ["product_id"] = grant.Product,
        ["source"] = grant.Source,
        ["transaction_id"] = grant.Transaction,
        ["metadata"] = new JObject(),
    };
}
