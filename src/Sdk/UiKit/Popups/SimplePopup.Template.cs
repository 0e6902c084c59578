using static Zorvane.Scripts.Look;

namespace Corvantis.UI;

public partial class SimplePopup
{
    public static SceneObject Build<TPopup>(string name) where TPopup : SimplePopup, new()
    {
        var root = Popup(name).Add(out TPopup popup).With(
            FittedScroll.Build().With(
                Title("Title").Wrapped().Width(700).Get(out popup.title),
                Paragraph("Message").Width(700).Get(out popup.text)),
            AnswerButtons(
                QuietButton("No").Get(out popup.noButton).Get(out popup.noButtonText).OnClick(popup, static p => p.NoButtonClicked()),
                MainButton("Yes").Get(out popup.yesButton).Get(out popup.yesButtonText).OnClick(popup, static p => p.YesButtonClicked())));
        popup.Transparent = true;
        return root;
    }
}
