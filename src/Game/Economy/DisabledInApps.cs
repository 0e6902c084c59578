using System.Globalization;
using Corvantis.LiveOps;

namespace Zorvane.Scripts.Managers.Economy;

/// <summary>Stands in for the store: it sells nothing, and asks the prices that the live-ops catalogue names.</summary>
public sealed class DisabledInApps(Func<Shop?> getCatalogue) : BaseInApps
{
    public override void Init() { }

    public override StoreMetadata? GetProductMetadata(Product product) =>
        (from section in getCatalogue()?.Sections.Values.AsEnumerable() ?? []
         from item in section.Items
         from price in new[] { item.Price, item.Sale?.Price }
         where price?.StoreProductId == product.StoreId
         select new StoreMetadata(
             price.UsdCurrency.ToString("$0.00", CultureInfo.InvariantCulture), (decimal)price.UsdCurrency, "USD")).FirstOrDefault();
}
