using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>
/// What the server has for one area of the game. All of it follows from the time: the same day gives the same again, and no day is empty.
/// </summary>
abstract class AreaContent
{
    /// <summary>Remote settings, which go before those that the game ships with.</summary>
    public virtual JObject Settings(DateTime now) => [];

    /// <summary>Those that go before them from a player's second day on: on the first he has enough to learn.</summary>
    public virtual JObject SettingsOfReturning => [];

    /// <summary>The files that the game asks for by a name of its own, such as "products".</summary>
    public virtual IEnumerable<ContentFile> Configs => [];

    /// <summary>Files whose addresses stand in other answers.</summary>
    public virtual IEnumerable<ContentFile> Files => [];

    /// <summary>
    /// The bundles that every game downloads in the background, by the names of their folders below "Bundles". They are their ids, too.
    /// </summary>
    public virtual IEnumerable<string> Bundles => [];

    /// <summary>What can be bought, as the game server knows it.</summary>
    public virtual IEnumerable<JObject> Products => [];

    /// <summary>The same products as the shop shows them.</summary>
    public virtual IEnumerable<JObject> ShopItems(DateTime now) => [];

    /// <summary>Products that only popups of their own sell. They are part of the shop, for the store has to know them.</summary>
    public virtual IEnumerable<JObject> Offers => [];

    /// <summary>The timed events that run now, and those that follow.</summary>
    public virtual IEnumerable<JObject> Events(DateTime now) => [];

    /// <summary>What the player is shown after something has happened.</summary>
    /// <param name="urlOf">Gives the address of one of the <see cref="Files"/>.</param>
    public virtual IEnumerable<JObject> Creatives(IReadOnlyList<string> triggers, DateTime now, Func<ContentFile, string> urlOf) => [];
}
