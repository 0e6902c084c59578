using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// The server's content for one area of the game. It depends only on the date, and every date has content.
/// </summary>
abstract class AreaContent
{
    /// <summary>Remote config values that override the game's defaults.</summary>
    public virtual JObject Settings(DateTime now) => [];

    /// <summary>Further overrides from the player's second day on, as the first day already has enough to learn.</summary>
    public virtual JObject SettingsForReturningPlayers => [];

    /// <summary>Config files that the game requests by a fixed name, such as "products".</summary>
    public virtual IEnumerable<ContentFile> Configs => [];

    /// <summary>Files that are referenced by URL from other responses.</summary>
    public virtual IEnumerable<ContentFile> Files => [];

    /// <summary>
    /// The ids of the bundles that every game downloads in the background, which are also the names of their folders below "Bundles".
    /// </summary>
    public virtual IEnumerable<string> Bundles => [];

    /// <summary>The products that can be bought, in the game server's format.</summary>
    public virtual IEnumerable<JObject> Products => [];

    /// <summary>The same products in the format of the shop.</summary>
    public virtual IEnumerable<JObject> ShopItems(DateTime now) => [];

    /// <summary>Products that are only sold in popups. They are part of the shop catalogue because the store has to know them.</summary>
    public virtual IEnumerable<JObject> Offers => [];

    /// <summary>The current and upcoming timed events.</summary>
    public virtual IEnumerable<JObject> Events(DateTime now) => [];

    /// <summary>The campaigns to show in response to the given triggers.</summary>
    /// <param name="urlOf">Returns the URL of one of the <see cref="Files"/>.</param>
    public virtual IEnumerable<JObject> Creatives(IReadOnlyList<string> triggers, DateTime now, Func<ContentFile, string> urlOf) => [];
}
