using System.Globalization;

namespace Corvantis.UI.DebugElements;

/// <summary>Moves the number of its model.</summary>
public sealed class SliderElementView : BaseElementViewWithLabelText<Slider>
{
    public Zorvane.Engine.Slider slider = null!;
    public TextLabel textValue = null!;

    protected override void Init()
    {
        base.Init();
        (slider.Min, slider.Max, slider.WholeNumbers) = (Model!.Min, Model.Max, Model.WholeNumbers);
        slider.SetSilently(Model.Value);
        ShowValue();
        // Last, for a new range may move the value that is there.
        slider.Changed.Add(Move);
    }

    protected override void Detach(Slider model)
    {
        base.Detach(model);
        slider.Changed.Remove(Move);
    }

    void Move(float value)
    {
        Model!.Value = value;
        ShowValue();
    }

    void ShowValue() =>
        textValue.Text = string.Format(CultureInfo.InvariantCulture, Model!.Format.Length > 0 ? Model.Format : "{0}", slider.Value);
}
