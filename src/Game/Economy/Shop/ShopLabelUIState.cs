namespace Zorvane.Scripts.Screens;

/// <summary>Shows the label of a coin pack, such as "Best value".</summary>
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
