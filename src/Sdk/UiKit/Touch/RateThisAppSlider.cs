/// <summary>Lights up as many stars as the value of its slider.</summary>
public sealed class RateThisAppSlider : Component
{
    public List<CorvantisToggle> starToggles = [];
    public Slider ratingSlider = null!;

    public void UpdateStars()
    {
        for (var i = 0; i < starToggles.Count; i++) starToggles[i].IsOn = (int)ratingSlider.Value > i;
    }
}
