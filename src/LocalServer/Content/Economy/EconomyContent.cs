using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>The coin packs and special offers, and the weekend rules for continuing a lost level.</summary>
sealed class EconomyContent : AreaContent
{
    /// <param name="Price">The price in dollars; 0 for a pack that is earned by watching an ad.</param>
    sealed record Pack(int Id, int Coins, double Price, string Label = "none")
    {
        public string StoreId { get; init; } = $"coins_{Coins}";
        public bool IsPaid => Price > 0;
    }

    static readonly Pack mediumPack = new(4, 650, 4.99);
    /// <summary>A special offer: 50 % more coins for the price of the <see cref="mediumPack"/>.</summary>
    static readonly Pack moreCoinsPack = new(7, 975, 4.99, "special_offer");

    static readonly Pack largePack = new(5, 1500, 9.99);
    /// <summary>A special offer: the <see cref="largePack"/> at a reduced price.</summary>
    static readonly Pack cheaperPack = new(8, 1500, 6.99, "best_value") { StoreId = "coins_1500_cheaper" };

    static readonly Pack[] packs =
    [
        new(1, 25, 0),
        new(2, 100, 0.99),
        new(3, 350, 2.99),
        mediumPack,
        largePack,
        new(6, 3500, 19.99, "best_value"),
    ];

    /// <summary>At weekends, a lost journey level can be continued by watching an ad instead of paying coins.</summary>
    public override JObject Settings(DateOnly day)
    {
        if (!IsWeekend(day)) return [];

        return new()
        {
            ["play_on"] = new JObject
            {
                ["available"] = true,
                ["type"] = "rocket",
                ["rocket_layout"] = new JObject { ["type"] = "diamond" },
                ["level"] = new JObject { ["purchase_attempts"] = 3 },   // the maximum per game
                ["purchase_type"] = "rewarded_ad",
            },
        };
    }

    public override IEnumerable<ContentFile> Configs => [new("products", MakeProductsFile)];

    public override IEnumerable<JObject> Products
    {
        get
        {
            Pack[] packsAndOffers = [.. packs, moreCoinsPack, cheaperPack];
            return packsAndOffers.Select(Product);
        }
    }

    /// <summary>The packs that cost money. At weekends, two of them are replaced by special offers.</summary>
    public override IEnumerable<JObject> ShopItems(DateOnly day)
    {
        var paidPacks = packs.Where(static pack => pack.IsPaid);
        return IsWeekend(day) ? paidPacks.Select(WeekendItem) : paidPacks.Select(Item);
    }

    public override IEnumerable<JObject> Offers => [Offer()];

    static bool IsWeekend(DateOnly day) => day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;

    /// <summary>Returns the shop item that popups offer: the medium pack with more coins.</summary>
    public static JObject Offer() => MoreCoinsItem(position: 0);

    byte[] MakeProductsFile()
    {
        var file = new JObject { ["products"] = new JArray(Products) };
        return Encoding.UTF8.GetBytes(file.ToString());
    }

    static JObject Product(Pack pack, int position) => new()
    {
        ["id"] = $"{pack.Id}",
        ["type"] = pack.IsPaid ? "paid" : "ad",
        ["name"] = $"{pack.Coins} coins",
        ["label"] = pack.Label,
        ["position"] = position,
        ["store_id"] = pack.StoreId,
        ["image_url"] = "",
        ["rewards"] = new JArray(Documents.Reward("coins", pack.Coins, pack.Id)),
    };

    /// <summary>Returns the shop item for a pack, or the special offer that replaces it at weekends.</summary>
    static JObject WeekendItem(Pack pack, int position)
    {
        if (pack == mediumPack) return MoreCoinsItem(position);
        if (pack == largePack) return CheaperItem(position);
        return Item(pack with { Label = "none" }, position);
    }

    static JObject MoreCoinsItem(int position)
    {
        var item = Item(moreCoinsPack, position);
        // The item contains the regular number of coins, and the game applies the percentage to it.
        item["product"]!["content"] = new JArray(Documents.Item("coins", mediumPack.Coins));
        return PutOnSale(item, "more_value", moreCoinsPack, percents: 150);
    }

    static JObject CheaperItem(int position)
    {
        var item = Item(cheaperPack, position);
        item["price"] = Price(largePack);   // the regular price, which the shop shows crossed out
        return PutOnSale(item, "price_cut", cheaperPack, percents: 70);
    }

    /// <param name="percents">The coins or the price, as a percentage of the regular pack.</param>
    static JObject PutOnSale(JObject item, string type, Pack pack, int percents)
    {
        item["sale_type"] = type;
        item["sale"] = new JObject
        {
            ["price"] = Price(pack),
            ["percents"] = percents,
            ["items_rounding_type"] = "math_round",
        };
        return item;
    }

    static JObject Price(Pack pack) => new() { ["store_product_id"] = pack.StoreId, ["value"] = pack.Price };

    static JObject Item(Pack pack, int position) => new()
    {
        ["product_type"] = "cash_product",
        ["product_id"] = $"{pack.Id}",
        ["label"] = pack.Label,
        ["label_key"] = "",
        ["position"] = new JObject { ["row"] = position / 2, ["column"] = position % 2 },
        ["price_type"] = "store_product",
        ["price"] = Price(pack),
        ["intent_jwt"] = "",
        ["sale_type"] = "None",
        ["sale"] = null,
        ["product"] = new JObject
        {
            ["image_url"] = "",
            ["display_name_key"] = "",
            ["content"] = new JArray(Documents.Item("coins", pack.Coins)),
        },
    };
}
