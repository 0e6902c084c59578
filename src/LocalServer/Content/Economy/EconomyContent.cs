using System.Text;
using Newtonsoft.Json.Linq;

namespace Zorvane.Server;

/// <summary>Packs of coins, for the shop and for the store.</summary>
sealed class EconomyContent : AreaContent
{
    /// <param name="Price">In dollars; 0 for a pack that is paid by watching an advertisement.</param>
    sealed record Pack(int Id, int Coins, double Price, string Label = "none")
    {
        public string StoreId => $"coins_{Coins}";
        public bool IsPaid => Price > 0;
    }

    static readonly Pack[] packs =
    [
        new(1, 25, 0),
        new(2, 100, 0.99),
        new(3, 350, 2.99),
        new(4, 650, 4.99, "most_popular"),
        new(5, 1500, 9.99),
        new(6, 3500, 19.99, "best_value"),
    ];

    public override IEnumerable<ContentFile> Configs =>
        [new("products", () => Encoding.UTF8.GetBytes(new JObject { ["products"] = new JArray(Products) }.ToString()))];

    public override IEnumerable<JObject> Products => packs.Select(static (pack, position) => new JObject
    {
        ["id"] = $"{pack.Id}",
        ["type"] = pack.IsPaid ? "paid" : "ad",
        ["name"] = $"{pack.Coins} coins",
        ["label"] = pack.Label,
        ["position"] = position,
        ["store_id"] = pack.StoreId,
        ["image_url"] = "",
        ["rewards"] = new JArray(Documents.Reward("coins", pack.Coins, pack.Id)),
    });

    /// <summary>The shop sells only what the store has a price for.</summary>
    public override IEnumerable<JObject> ShopItems(DateTime now) => packs.Where(static pack => pack.IsPaid).Select(Item);

    /// <summary>One of the packs with half as many coins again for the same price.</summary>
    public static JObject Offer()
    {
        var offer = Item(packs[3], position: 0);
        offer["sale_type"] = "more_value";
        offer["sale"] = new JObject { ["price"] = offer["price"]!.DeepClone(), ["percents"] = 150, ["items_rounding_type"] = "math_round" };
        return offer;
    }

    static JObject Item(Pack pack, int position) => new()
    {
        ["product_type"] = "cash_product",
        ["product_id"] = $"{pack.Id}",
        ["label"] = pack.Label,
        ["label_key"] = "",
        ["position"] = new JObject { ["row"] = position / 2, ["column"] = position % 2 },
        ["price_type"] = "store_product",
        ["price"] = new JObject { ["store_product_id"] = pack.StoreId, ["value"] = pack.Price },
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
