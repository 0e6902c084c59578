/*
 * Answers one POST to the live-ops API, for which LocalServer creates an instance while holding
 * its lock. Answer first finds or creates the account by install ID, without a token, then stores
 * changed attributes and logs the triggers, and only then chooses the response by path. An unknown
 * path below the prefix therefore still records what the request reported.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The live-ops service's API. Each request identifies the install and may contain attributes and triggers.
/// </summary>
sealed class LiveOpsApi(Accounts accounts, Journal journal, Catalogue catalogue, DateTime now)
{
    readonly DateOnly today = DateOnly.FromDateTime(now);

    public Reply Answer(string path, JObject request)
    {
        if (!path.StartsWith("/api/v1/", StringComparison.Ordinal)) return Reply.Unknown;

        var account = accounts.GetOrCreate(request.Text("install_id"));
        UpdateAttributes(account, request);
        var triggers = request["triggers"] as JArray ?? [];
        journal.Add(now, account, "trigger", triggers);

        // The prefix is cut without its last slash, so "/api/v1/init" becomes "/init".
        return path["/api/v1".Length..] switch
        {
            "/init" or "/catalog" => Reply.Json(new() { ["catalog"] = catalogue.Shop(today) }),
            "/campaigns" => GetCreatives(triggers),
            "/events/current" => Reply.Json(new() { ["events"] = new JArray(catalogue.Events(today)) }),
            "/piggy_banks/current" => Reply.Json(new() { ["piggy_bank"] = null }),
            _ => Reply.Unknown,
        };
    }

    Reply GetCreatives(JArray triggers)
    {
        string[] keys = [.. triggers.OfType<JObject>().Select(static trigger => trigger.Text("key"))];
        return Reply.Json(new() { ["creatives"] = new JArray(catalogue.Creatives(keys)) });
    }

    /// <summary>
    /// Stores and logs the attributes that have changed. Clients may repeat some that the server already has.
    /// </summary>
    void UpdateAttributes(Account account, JObject request)
    {
        // ToArray fixes the selection before the loop below updates the account. A lazy query
        // would run again for the journal and find nothing changed. If a key occurs twice, both
        // are compared with the old value and the last one is stored.
        var changed = (request["attributes"] as JArray ?? []).OfType<JObject>()
            .Where(attribute => !JToken.DeepEquals(account.Attributes[attribute.Text("key")], ValueOf(attribute)))
            .ToArray();
        if (changed.Length == 0) return;

        foreach (var attribute in changed)
        {
            account.Attributes[attribute.Text("key")] = ValueOf(attribute)?.DeepClone();
        }
        // Saved first, so that attributes that could not be stored are not logged.
        accounts.Save(account);
        journal.Add(now, account, "attribute", changed);

        static JToken? ValueOf(JObject attribute) => attribute["arguments"]?["value"];
    }
}
