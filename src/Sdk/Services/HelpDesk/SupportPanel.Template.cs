using static Zorvane.Scripts.Look;

namespace Corvantis.HelpDesk;

public sealed partial class SupportPanel
{
    const int TextWidth = 700;

    public static SceneObject Build()
    {
        var root = Popup("SupportPanel").Add(out SupportPanel panel).With(
            CloseButton().OnClick(panel, static p => p.Close()),
            Title("Help").Wrapped().Width(TextWidth).Term("Support/Help").Get(out SceneObject help),
            Title("Write to us").Wrapped().Width(TextWidth).Term("Support/Write").Get(out SceneObject write),
            FittedScroll.Build().With(
                Answer("Clear").Get(out SceneObject clear),
                Answer("End").Get(out SceneObject end), Answer("Saved").Get(out SceneObject saved),
                Paragraph("There’s no support team yet. Your message stays on this computer, along with these details:")
                    .Width(TextWidth).Term("Support/Explanation").Get(out SceneObject explanation),
                Paragraph("", Small).Width(TextWidth).Aligned(Align.TopLeft)
                    .Named("Facts").Get(out panel.facts).Get(out SceneObject facts)),
            Entry("Your name", "Name").Term("Support/Name").Width(TextWidth).Get(out panel.userName).Get(out SceneObject name),
            Entry("Your e-mail address", "Email").Term("Support/Email")
                .Width(TextWidth).Get(out panel.userEmail).Get(out SceneObject email),
            LongEntry("Your message", "Message", lines: 4).Term("Support/Message").Width(TextWidth)
                .Get(out panel.message).Get(out SceneObject message),
            QuietButton("Write to us", Icons.Mail).Grow().Term("Support/Write").Named("Write").Get(out SceneObject toRequest)
                .OnClick(panel, static p => p.OpenRequest()),
            MainButton("Send").Grow().Term("Support/Send").Named("Send").Get(out SceneObject send).OnClick(panel, static p => p.Send()));
        panel.isRequestFormOpen = new()
        {
            { Bool.False, help, clear, end, saved, toRequest },
            { Bool.True, write, explanation, facts, name, email, message, send },
        };
        panel.sendButton = send.Get<Button>()!;
        panel.message.Changed.Wire(panel, static (p, text) => p.sendButton.Interactable = !string.IsNullOrWhiteSpace(text));
        panel.Transparent = true;
        return root;
    }

    /// <summary>Builds a frequently asked question with its answer.</summary>
    static SceneObject Answer(string topic) => Box(topic).AsColumn(spacing: 12).With(
        Title("Question", Normal).Wrapped().Width(TextWidth).Term($"Support/{topic}/Question"),
        Paragraph("Answer").Width(TextWidth).Term($"Support/{topic}/Answer"));
}
