using System.Globalization;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Displays a <see cref="DebugItem"/> of any type.</summary>
public sealed partial class DebugInfoCell : ListViewCell<DebugItem>
{
    const float CopiedSeconds = 1.2f;

    public Button button = null!;
    public Image buttonIcon = null!;
    public TextLabel headingText = null!;
    public TextLabel titleText = null!;
    public TextLabel valueText = null!;
    public TextLabel minText = null!;
    public TextLabel currentText = null!;
    public TextLabel maxText = null!;
    public TextLabel sendLabel = null!;
    public TextField inputField = null!;
    public CorvantisToggle toggle = null!;
    public Slider slider = null!;
    public SceneObject heading = null!;
    public SceneObject line = null!;
    public SceneObject textValue = null!;
    public SceneObject field = null!;
    public SceneObject toggleHolder = null!;
    public SceneObject sliderHolder = null!;
    public SceneObject spacer = null!;
    public SceneObject sendHolder = null!;

    string reportedText = "";

    /// <summary>Whether the row only shows a value, which can be copied.</summary>
    bool IsReadout => Model is { TextValue.Length: > 0, ActionValue: null, OnTextValueChanged: null };

    public override void ModelUpdated()
    {
        var item = Model!;
        var isEdited = item is { TextValue: not null, OnTextValueChanged: not null };
        var isHeading = item is
            { Title: not null, TextValue: null, ActionValue: null, ToggleGetter: null, SliderActionValue: null, SendsText: false };
        spacer.SetActive(item.Spacer);
        heading.SetActive(isHeading);
        line.SetActive(!item.Spacer && !isHeading && !item.SendsText);
        sendHolder.SetActive(item.SendsText);
        headingText.Text = titleText.Text = sendLabel.Text = item.Title ?? "";

        textValue.SetActive(item.TextValue is not null && !isEdited);
        valueText.Text = item.TextValue ?? "";
        DivideWidth(titleText.Text.Length, valueText.Text.Length);
        field.SetActive(isEdited);
        field.Width(item.TextContentType is ContentKind.Integer or ContentKind.Decimal ? NumberWidth : FieldWidth);
        inputField.Kind = item.TextContentType;
        inputField.Hint!.Text = item.Hint;
        inputField.SetSilently(reportedText = item.TextValue ?? "");

        var isPressed = item.ActionValue is not null || IsReadout;
        button.Enabled = isPressed || item.ToggleGetter is not null;
        buttonIcon.Object.SetActive(isPressed);
        buttonIcon.Sprite = IsReadout ? Look.Icons.Copy : Look.Icons.Forward;

        toggleHolder.SetActive(item.ToggleGetter is not null);
        if (item.ToggleGetter is { } getter) toggle.SetSilently(getter());

        sliderHolder.SetActive(item.SliderActionValue is not null);
        if (item.SliderActionValue is null) return;
        slider.Min = item.MinValue;
        slider.Max = item.MaxValue;
        slider.SetSilently(item.CurrentValue);
        OnSlide(slider.Value);
    }

    /// <summary>Divides the row between title and value in proportion to their lengths, within limits.</summary>
    void DivideWidth(float title, float value) => textValue.Grow(Math.Clamp(value / Math.Max(title, 1), 0.3f, 3));

    void OnPress()
    {
        if (IsReadout) Copy();
        else if (toggleHolder.ActiveSelf) toggle.IsOn = !toggle.IsOn;
        else RunAction();
    }

    void RunAction()
    {
        Model!.ActionValue?.Invoke();
        ShowChanges();
    }

    /// <summary>Updates the page, because other rows may depend on this one.</summary>
    void ShowChanges()
    {
        if (GetInParents<DebugScreen>() is { } page && page.IsActive()) page.ShowChanges();
    }

    void Copy()
    {
        App.Clipboard = Model!.TextValue!;
        buttonIcon.Sprite = Look.Icons.Check;
        Tweens.After(this, CopiedSeconds, () => buttonIcon.Sprite = Look.Icons.Copy);
    }

    /// <summary>Submits the entered text.</summary>
    public void SendText() => OnSubmit(inputField.Text);

    /// <summary>Passes a submitted text to the item. Numbers are handled by <see cref="OnEndEdit"/>.</summary>
    void OnSubmit(string text)
    {
        if (Model!.TextContentType is ContentKind.Standard or ContentKind.Password) Model.OnTextValueChanged?.Invoke(text);
    }

    /// <summary>Passes a number to the item once the tester has finished editing it, unless it is unchanged.</summary>
    void OnEndEdit(string text)
    {
        if (Model!.TextContentType is not (ContentKind.Integer or ContentKind.Decimal) || text == reportedText) return;
        reportedText = text;
        Model.OnTextValueChanged?.Invoke(text);
        ShowChanges();
    }

    /// <summary>Passes the new state to the item, and resets the switch if the item rejects the change.</summary>
    void OnSwitch(bool on)
    {
        Model!.ToggleSetter?.Invoke(on);
        if (Model.ToggleGetter?.Invoke() is { } state && state != on) toggle.SetSilently(state);
        ShowChanges();
    }

    void OnSlide(float value)
    {
        var item = Model!;
        item.CurrentValue = value;
        (minText.Text, currentText.Text, maxText.Text) = (Format(item.MinValue), Format(value), Format(item.MaxValue));
        item.SliderActionValue?.Invoke(value);
    }

    static string Format(float number) => number.ToString("F", CultureInfo.CurrentCulture);
}
