using Corvantis.LiveOps;

namespace Zorvane.Scripts.Screens;

/// <summary>What a pack tells of a sale.</summary>
public sealed class ShopSaleUIState : UIState<SaleType>;
