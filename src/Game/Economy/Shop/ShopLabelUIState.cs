namespace Zorvane.Scripts.Screens;

/// <summary>The text on the ribbon of a coin pack.</summary>
public sealed class ShopLabelUIState : UIState<ShopLabelUIState.LabelType>
{
    public enum LabelType { None, MostPopular, BestValue, SpecialOffer }

    /// <param name="label">The name of the label in live-ops data.</param>
    public void SetLabel(string label) => SetState(label switch
    {
        "most_popular" => LabelType.MostPopular,
        "best_value" => LabelType.BestValue,
        "special_offer" => LabelType.SpecialOffer,
        _ => LabelType.None,
    });
}
