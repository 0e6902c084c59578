using Corvantis.LiveOps;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows the labels for the type of sale on a coin pack.</summary>
public sealed class ShopSaleUIState : UIState<SaleType>;
