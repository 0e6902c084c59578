/*
 * Gives each piece of popup content a static type. The converter picks a closed ElementLayout<T>
 * from the JSON's type name, and the popup component later accepts the layout only if T is the
 * value type it expects.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Corvantis.LiveOps;

/// <summary>The content of a popup element, matched to the element by name.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
[JsonConverter(typeof(ElementLayoutConverter))]
public abstract class ElementLayout
{
    public string Type { get; init; } = "";
    public string InternalName { get; init; } = "";
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class ElementLayout<T> : ElementLayout where T : class, new()
{
    /// <summary>
    /// Stays an empty value if the JSON has none or null, so readers such as CreativeModel need no
    /// null check.
    /// </summary>
    public T Value { get; init; } = new();
}

sealed class ElementLayoutConverter : SubtypeConverter<ElementLayout>
{
    /// <summary>
    /// A missing or unknown type gives null, and CreativeModel drops such entries from its layout.
    /// A new content type needs a case here.
    /// </summary>
    protected override Type? Choose(JObject json) => (string?)json["type"] switch
    {
        "text" => typeof(ElementLayout<TextLayoutValue>),
        "text_localised" => typeof(ElementLayout<TextLocalisedLayoutValue>),
        "timer" => typeof(ElementLayout<TimerLayoutValue>),
        "app_link_button" => typeof(ElementLayout<AppLinkButtonLayoutValue>),
        "creative_close" => typeof(ElementLayout<CreativeCloseLayoutValue>),
        "offer_container" => typeof(ElementLayout<OfferContainerLayoutValue>),
        "piggy_offer_container" => typeof(ElementLayout<PiggyOfferContainerLayoutValue>),
        "piggy_bank_container" => typeof(ElementLayout<PiggyBankContainerLayoutValue>),
        _ => null,
    };
}
