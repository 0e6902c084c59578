namespace Corvantis.Purchases;

/// <summary>Something that the store sells.</summary>
public sealed class Product
{
    public const string Paid = "paid";

    public string StoreId = "", Type = "";
}
