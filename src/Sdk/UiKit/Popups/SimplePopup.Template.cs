/*
 * Assembles the object tree of a question popup and stores its labels and buttons in the popup's
 * fields, which OnScreenLoading later uses to fill in texts and show or hide the "no" button.
 */
using static Zorvane.Scripts.Look;

namespace Corvantis.UI;

public partial class SimplePopup
{
    /// <summary>
    /// The type parameter lets a subclass of SimplePopup use this layout with its own component.
    /// </summary>
    public static SceneObject Build<TPopup>(string name) where TPopup : SimplePopup, new()
    {
        var root = Popup(name).Add(out TPopup popup);
        popup.Transparent = true;

        var title = Title("Title").Wrapped().Width(700).Get(out popup.title);
        var message = Paragraph("Message").Width(700).Get(out popup.text);
        var noButton = QuietButton("No")
            .Get(out popup.noButton)
            .Get(out popup.noButtonText)
            .OnClick(popup, static p => p.NoButtonClicked());
        var yesButton = MainButton("Yes")
            .Get(out popup.yesButton)
            .Get(out popup.yesButtonText)
            .OnClick(popup, static p => p.YesButtonClicked());

        return root.With(FittedScroll.Build().With(title, message), AnswerButtons(noButton, yesButton));
    }
}
