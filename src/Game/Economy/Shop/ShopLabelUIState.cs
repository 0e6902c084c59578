namespace Zorvane.Scripts.Screens;

/// <summary>What the ribbon of a pack says.</summary>
public sealed class ShopLabelUIState : UIState<ShopLabelUIState.LabelType>
{
    public enum LabelType { None, MostPopular, BestValue, SpecialOffer }

    /// <param name="label">As the live-ops service calls it.</param>
    public void SetLabel(string label) => SetState(label switch
    {
        "most_popular" => LabelType.MostPopular,
        "best_value" => LabelType.BestValue,
        "special_offer" => LabelType.SpecialOffer,
        _ => LabelType.None,
    });
}
