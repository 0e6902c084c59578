/*
 * Builds the support panel's tree of scene objects and hands the panel the controls that its other
 * methods use. Both views, the questions and the message form, are created together, and
 * isRequestFormOpen decides which one shows. Build must have filled the panel's fields before
 * OpenHelpCenter or OpenRequest runs, because those methods switch the state and write to the
 * controls. Clicks lead back into the panel through OpenRequest, Send and Close.
 */
using static Zorvane.Scripts.Look;

namespace Corvantis.HelpDesk;

public sealed partial class SupportPanel
{
    const int TextWidth = 700;

    public static SceneObject Build()
    {
        var root = Popup("SupportPanel").Add(out SupportPanel panel);
        panel.Transparent = true;

        var closeButton = CloseButton().OnClick(panel, static p => p.Close());

        // Frequently asked questions.
        var helpTitle = Title("Help").Wrapped().Width(TextWidth).Term("Support/Help");
        // The topic names the box and forms its translation keys: "Clear" leads to
        // Support/Clear/Question and Support/Clear/Answer.
        var clear = Answer("Clear");
        var end = Answer("End");
        var saved = Answer("Saved");
        var writeButton = QuietButton("Write to us", Icons.Mail)
            .Grow()
            .Term("Support/Write")
            .Named("Write")
            .OnClick(panel, static p => p.OpenRequest());

        // The form for writing to the support team.
        var formTitle = Title("Write to us").Wrapped().Width(TextWidth).Term("Support/Write");
        var explanation =
            Paragraph("There’s no support team yet. Your message stays on this computer, along with these details:")
                .Width(TextWidth)
                .Term("Support/Explanation");
        // Starts empty; SetTicketFields writes one line for each attached value when the form
        // opens.
        var facts = Paragraph("", Small)
            .Width(TextWidth)
            .Aligned(Align.TopLeft)
            .Named("Facts")
            .Get(out panel.facts);
        var name = Entry("Your name", "Name").Term("Support/Name").Width(TextWidth).Get(out panel.userName);
        var email = Entry("Your e-mail address", "Email")
            .Term("Support/Email")
            .Width(TextWidth)
            .Get(out panel.userEmail);
        var message = LongEntry("Your message", "Message", lines: 4)
            .Term("Support/Message")
            .Width(TextWidth)
            .Get(out panel.message);
        var sendButton = MainButton("Send")
            .Grow()
            .Term("Support/Send")
            .Named("Send")
            .Get(out panel.sendButton)
            .OnClick(panel, static p => p.Send());
        // Has to come after both Get calls, which assign the message field and the button. Text of
        // only spaces keeps Send disabled, while "Hi" enables it. OpenRequest covers the time
        // before the first change.
        panel.message.Changed.Wire(
            panel, static (p, text) => p.sendButton.Interactable = !string.IsNullOrWhiteSpace(text));

        // The close button and the scroll container are in neither list, so this state doesn't
        // switch them. An element added to only one view must be listed here as well as in the
        // tree below.
        panel.isRequestFormOpen = new()
        {
            { Bool.False, helpTitle, clear, end, saved, writeButton },
            { Bool.True, formTitle, explanation, facts, name, email, message, sendButton },
        };

        // Holds the long texts of both views, so the titles, entry fields and buttons stay outside
        // the scroll area.
        var texts = FittedScroll.Build().With(clear, end, saved, explanation, facts);
        return root.With(closeButton, helpTitle, formTitle, texts, name, email, message, writeButton, sendButton);
    }

    /// <summary>Builds a frequently asked question with its answer.</summary>
    static SceneObject Answer(string topic) => Box(topic).AsColumn(spacing: 12).With(
        Title("Question", Body).Wrapped().Width(TextWidth).Term($"Support/{topic}/Question"),
        Paragraph("Answer").Width(TextWidth).Term($"Support/{topic}/Answer"));
}
