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

    /// <summary>Whether the row has nothing but a title.</summary>
    bool IsHeading => Model is
    {
        Title: not null,
        TextValue: null,
        ActionValue: null,
        ToggleGetter: null,
        SliderActionValue: null,
        SendsText: false,
    };

    bool IsNumber => Model!.TextContentType is ContentKind.Integer or ContentKind.Decimal;

    public override void ModelUpdated()
    {
        var item = Model!;
        spacer.SetActive(item.Spacer);
        heading.SetActive(IsHeading);
        line.SetActive(!item.Spacer && !IsHeading && !item.SendsText);
        sendHolder.SetActive(item.SendsText);

        var title = item.Title ?? "";
        sendLabel.Text = title;
        titleText.Text = title;
        headingText.Text = title;

        ShowText(item);
        ShowButton(item);
        ShowToggle(item);
        ShowSlider(item);
    }

    /// <summary>Shows the item's text, in a text field if it can be edited.</summary>
    void ShowText(DebugItem item)
    {
        var text = item.TextValue ?? "";
        var isEdited = item is { TextValue: not null, OnTextValueChanged: not null };

        textValue.SetActive(item.TextValue is not null && !isEdited);
        valueText.Text = text;
        DivideWidth(titleText.Text.Length, valueText.Text.Length);

        field.SetActive(isEdited);
        field.Width(IsNumber ? NumberWidth : FieldWidth);
        inputField.Kind = item.TextContentType;
        inputField.Hint!.Text = item.Hint;
        reportedText = text;
        inputField.SetSilently(text);
    }

    void ShowButton(DebugItem item)
    {
        var hasAction = item.ActionValue is not null || IsReadout;
        button.Enabled = hasAction || item.ToggleGetter is not null;
        buttonIcon.Object.SetActive(hasAction);
        buttonIcon.Sprite = IsReadout ? Look.Icons.Copy : Look.Icons.Forward;
    }

    void ShowToggle(DebugItem item)
    {
        toggleHolder.SetActive(item.ToggleGetter is not null);
        if (item.ToggleGetter is not null) toggle.SetSilently(item.ToggleGetter());
    }

    void ShowSlider(DebugItem item)
    {
        sliderHolder.SetActive(item.SliderActionValue is not null);
        if (item.SliderActionValue is null) return;

        slider.SetSilently(item.CurrentValue, item.MinValue, item.MaxValue);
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
        var isSubmitted = Model!.TextContentType is ContentKind.Standard or ContentKind.Password;
        if (isSubmitted) Model.OnTextValueChanged?.Invoke(text);
    }

    /// <summary>Passes a number to the item once the tester has finished editing it, unless it is unchanged.</summary>
    void OnEndEdit(string text)
    {
        if (!IsNumber || text == reportedText) return;

        reportedText = text;
        Model!.OnTextValueChanged?.Invoke(text);
        ShowChanges();
    }

    /// <summary>Passes the new state to the item, and resets the switch if the item rejects the change.</summary>
    void OnSwitch(bool on)
    {
        Model!.ToggleSetter?.Invoke(on);
        var state = Model.ToggleGetter?.Invoke() ?? on;
        if (state != on) toggle.SetSilently(state);
        ShowChanges();
    }

    void OnSlide(float value)
    {
        var item = Model!;
        item.CurrentValue = value;
        minText.Text = Format(item.MinValue);
        currentText.Text = Format(value);
        maxText.Text = Format(item.MaxValue);
        item.SliderActionValue?.Invoke(value);
    }

    static string Format(float number) => number.ToString("F", CultureInfo.CurrentCulture);
}
