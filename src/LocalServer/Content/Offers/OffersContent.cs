/*
 * Offers a pop-up as JSON when the triggers include "shop_closed", and supplies the two downloads
 * it points to. The offer carries the URLs of a packed bundle and of that bundle's live-ops
 * manifest, both obtained through the constructor's function. The contents come from PackedBundle
 * through lambdas, separately from building the offer.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>A popup with an offer, which the server sends when a player leaves the shop.</summary>
/// <param name="urlOf">Returns the URL of a file that is referenced from the offer.</param>
sealed class OffersContent(Func<ContentFile, string> urlOf) : AreaContent
{
    const string MoreCoins = "more_coins_offer";

    /// <summary>
    /// Both files go through the cache in PackedBundle.FromContent, so the hash in the manifest
    /// belongs to the bytes served here. MoreCoins also names the embedded folder, so renaming one
    /// without the other makes packing throw.
    /// </summary>
    static readonly ContentFile bundle = new(MoreCoins, static () => PackedBundle.FromContent(MoreCoins).Content);
    static readonly ContentFile manifest =
        new(MoreCoins + ".list", static () => PackedBundle.FromContent(MoreCoins).LiveOpsManifest.Content);

    public override IEnumerable<ContentFile> Files => [bundle, manifest];

    public override IEnumerable<JObject> Creatives(IReadOnlyList<string> triggers) =>
        triggers.Contains("shop_closed") ? [CreateMoreCoinsOffer()] : [];

    JObject CreateMoreCoinsOffer() => new()
    {
        ["id"] = 1,
        ["config_ref"] = "offers",
        ["internal_name"] = MoreCoins,
        ["type"] = "offer",
        ["file"] = new JObject
        {
            ["asset_bundle"] = new JObject { ["manifest_url"] = urlOf(manifest), ["url"] = urlOf(bundle) },
        },
        ["layout"] = new JArray(
            Element("text_localised", "title", new() { ["text_key"] = "Offer/MoreCoins" }),
            Element("text_localised", "time_left", new() { ["text_key"] = "Offer/Today" }),
            Element("offer_container", "offer", EconomyContent.Offer()),
            Element("creative_close", "close", [])),
    };

    static JObject Element(string type, string name, JObject value) =>
        new() { ["type"] = type, ["internal_name"] = name, ["value"] = value };
}
