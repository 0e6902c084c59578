using System.Globalization;

namespace Corvantis.UI.DebugElements;

/// <summary>Displays a <see cref="Slider"/> model and forwards the player's changes to it.</summary>
public sealed class SliderElementView : BaseElementViewWithLabelText<Slider>
{
    public Zorvane.Engine.Slider slider = null!;
    public TextLabel textValue = null!;

    protected override void Init()
    {
        base.Init();
        slider.Min = Model!.Min;
        slider.Max = Model.Max;
        slider.WholeNumbers = Model.WholeNumbers;
        slider.SetSilently(Model.Value);
        ShowValue();

        // Subscribe last: setting the range may change the slider's value, and that change must not be passed to the
        // model.
        slider.Changed.Add(OnSliderChanged);
    }

    protected override void Detach(Slider model)
    {
        base.Detach(model);
        slider.Changed.Remove(OnSliderChanged);
    }

    void OnSliderChanged(float value)
    {
        Model!.Value = value;
        ShowValue();
    }

    void ShowValue()
    {
        var format = Model!.Format.Length > 0 ? Model.Format : "{0}";
        textValue.Text = string.Format(CultureInfo.InvariantCulture, format, slider.Value);
    }
}
