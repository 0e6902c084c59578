using Corvantis.TechArt;

namespace Corvantis.HelpDesk;

/// <summary>
/// Shows frequently asked questions and a form for writing to the support team. There is no support team yet, so messages are only recorded
/// in a file, together with the data that would be attached to them.
/// </summary>
public sealed partial class SupportPanel : UIScreen<EmptyIntent>
{
    readonly VendorJournal journal = new("support");
    readonly PrefsValue<string> knownName = new("Support_UserName", ""), knownEmail = new("Support_UserEmail", "");
    IReadOnlyDictionary<long, string> ticketFields = new Dictionary<long, string>();

    public UIStateBool isRequestFormOpen = new();
    public TextLabel facts = null!;
    public TextField userName = null!, userEmail = null!, message = null!;
    public Button sendButton = null!;

    /// <summary>Raised when the form opens, so that known details about the player can be filled in.</summary>
    public event Action? RequestFormOpened;

    /// <summary>Whether the player's email address is known from an earlier message.</summary>
    public bool IsEmailKnown => knownEmail.Value != "";

    public void OpenHelpCenter()
    {
        isRequestFormOpen.SetState(false);
        HelpDeskManager.HelpDeskAnalyticsDelegate.LogOpenHelpCenter();
    }

    public void OpenRequest()
    {
        isRequestFormOpen.SetState(true);
        (userName.Text, userEmail.Text) = (knownName.Value, knownEmail.Value);
        sendButton.Interactable = false;
        HelpDeskManager.HelpDeskAnalyticsDelegate.LogOpenSupport();
        RequestFormOpened.SafeInvoke();
    }

    public void SetCredentials(UserCredentials user) => (userName.Text, userEmail.Text) = (user.UserName, user.UserEmail);

    /// <summary>Sets the data to attach to the message, by field id. The data is also shown to the player.</summary>
    public void SetTicketFields(IReadOnlyDictionary<long, string> fields)
    {
        ticketFields = fields;
        facts.Text = string.Join('\n', from field in HelpDeskField.All
            where fields.ContainsKey(field.Id)
            select $"{LocalizationUtils.GetLocalizedText($"Support/Field/{field.Name}", field.Name)}: {GetDisplayText(fields[field.Id])}");
    }

    public void ForgetUser() => knownName.Value = knownEmail.Value = userName.Text = userEmail.Text = "";

    /// <summary>Moves the focus to the next field on Tab, and to the previous one on Shift+Tab.</summary>
    protected override void OnFrame()
    {
        if (!Keys.Down(Key.Tab)) return;
        TextField[] fields = [userName, userEmail, message];
        if (Array.IndexOf(fields, Focus.Current) is not (>= 0 and var at)) return;
        var step = Keys.Held(Key.LeftShift) || Keys.Held(Key.RightShift) ? fields.Length - 1 : 1;
        Focus.Set(fields[(at + step) % fields.Length]);
    }

    void Send()
    {
        (knownName.Value, knownEmail.Value) = (userName.Text, userEmail.Text);
        journal.Write("ticket", new { name = userName.Text, email = userEmail.Text, message = message.Text, fields = ticketFields });
        HelpDeskManager.HelpDeskAnalyticsDelegate.LogSendMessageToSupport();
        Close();
        Navigation!.Push<SimplePopup, SimplePopupIntent>(SimplePopupIntent.CreateMessage("Support/Sent", "Shop/Ok"), animated: true);
    }

    /// <summary>Makes ticket data readable for the player: "true" and "false" are shown as "yes" and "no".</summary>
    static string GetDisplayText(string fact) =>
        fact is "true" or "false" ? LocalizationUtils.GetLocalizedText($"Support/Fact/{fact}", fact) : fact;
}
