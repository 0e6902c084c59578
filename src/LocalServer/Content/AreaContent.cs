using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// Base class for the server's content in one area of the game. There is content for any date, so it never runs out.
/// </summary>
abstract class AreaContent
{
    /// <summary>Remote config values that override the game's defaults.</summary>
    public virtual JObject Settings(DateOnly day) => [];

    /// <summary>
    /// Further overrides that apply from the player's second day on. The first day already has enough to learn.
    /// </summary>
    public virtual JObject SettingsForReturningPlayers => [];

    /// <summary>Config files that the game looks up by a fixed name, such as "products".</summary>
    public virtual IEnumerable<ContentFile> Configs => [];

    /// <summary>Files that are referenced by URL from other responses.</summary>
    public virtual IEnumerable<ContentFile> Files => [];

    /// <summary>
    /// The ids of the bundles that every game downloads in the background. Each id is also the name of the bundle's
    /// folder below "Bundles".
    /// </summary>
    public virtual IEnumerable<string> Bundles => [];

    /// <summary>The game's products, in the game server's format.</summary>
    public virtual IEnumerable<JObject> Products => [];

    /// <summary>The items sold in the shop, in the live-ops service's format.</summary>
    public virtual IEnumerable<JObject> ShopItems(DateOnly day) => [];

    /// <summary>
    /// Items that are sold in popups. They are also part of the shop catalogue, because the game registers all products
    /// in it with the store.
    /// </summary>
    public virtual IEnumerable<JObject> Offers => [];

    /// <summary>The current and upcoming timed events.</summary>
    public virtual IEnumerable<JObject> Events(DateOnly day) => [];

    /// <summary>The popups, such as offers, to send in response to the given triggers.</summary>
    public virtual IEnumerable<JObject> Creatives(IReadOnlyList<string> triggers) => [];
}
