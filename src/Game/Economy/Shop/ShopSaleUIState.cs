using Corvantis.LiveOps;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows the labels that match a coin pack's type of sale.</summary>
public sealed class ShopSaleUIState : UIState<SaleType>;
