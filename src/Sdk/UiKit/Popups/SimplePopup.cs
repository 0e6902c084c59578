using Corvantis.TechArt;

namespace Corvantis.UI;

/// <summary>
/// A popup that asks the player a question. Dismissing it counts as no, or as yes if there is no "no" button.
/// </summary>
public partial class SimplePopup : UIScreen<SimplePopupIntent>
{
    public TextLabel? title;
    public TextLabel? text;
    public TextLabel? yesButtonText;
    public TextLabel? noButtonText;
    public SceneObject? yesButton;
    public SceneObject? noButton;

    /// <summary>The answer that counts if the popup closes now.</summary>
    bool isYes;

    public override void OnScreenLoading()
    {
        base.OnScreenLoading();
        FillTexts();
        Localization.Changed += FillTexts;

        var canSayNo = Intent!.HasNoButton;
        if (noButton.Alive()) noButton.SetActive(canSayNo);
        isYes = !canSayNo;
    }

    public override void OnClose()
    {
        closeTaskResult = isYes;
        var action = isYes ? Intent?.YesButtonAction : Intent?.NoButtonAction;
        action?.Invoke();
    }

    /// <summary>
    /// Unsubscribes here because <see cref="OnClose"/> is not called when the whole scene is destroyed.
    /// </summary>
    protected override void OnDestroyed() => Localization.Changed -= FillTexts;

    public override Event? ScreenShownEvent() => Intent?.ScreenShownEvent;

    public void YesButtonClicked()
    {
        isYes = true;
        Close();
    }

    public void NoButtonClicked()
    {
        isYes = false;
        Close();
    }

    void FillTexts()
    {
        var intent = Intent!;
        Fill(title, intent.TitleKey, intent.Title);
        Fill(text, intent.MessageKey, intent.Message);
        Fill(yesButtonText, intent.YesButtonTextKey, intent.YesButtonText);
        Fill(noButtonText, intent.NoButtonTextKey, intent.NoButtonText);
    }

    /// <summary>Sets the label's text. An empty label is hidden, so that it takes up no space.</summary>
    static void Fill(TextLabel? label, string? key, string? fallback)
    {
        if (!label.Alive()) return;

        label.Text = LocalizationUtils.GetLocalizedText(key, fallback);
        label.Object.SetActive(label.Text.Length > 0);
    }
}
