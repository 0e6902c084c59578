using Corvantis.TechArt;

namespace Corvantis.HelpDesk;

/// <summary>
/// Shows frequently asked questions and a form for writing to the support team. There is no support team yet, so
/// messages are only recorded in a file, together with the data that would be attached to them.
/// </summary>
public sealed partial class SupportPanel : UIScreen<EmptyIntent>
{
    public UIStateBool isRequestFormOpen = new();
    public TextLabel facts = null!;
    public TextField userName = null!;
    public TextField userEmail = null!;
    public TextField message = null!;
    public Button sendButton = null!;

    readonly VendorJournal journal = new("support");
    readonly PrefsValue<string> knownName = new("Support_UserName", "");
    readonly PrefsValue<string> knownEmail = new("Support_UserEmail", "");
    IReadOnlyDictionary<long, string> ticketFields = new Dictionary<long, string>();

    public void OpenHelpCenter()
    {
        isRequestFormOpen.SetState(false);
        HelpDeskManager.HelpDeskAnalyticsDelegate.LogOpenHelpCenter();
    }

    public void OpenRequest()
    {
        isRequestFormOpen.SetState(true);
        sendButton.Interactable = false;
        HelpDeskManager.HelpDeskAnalyticsDelegate.LogOpenSupport();

        var user = GetUser();
        userName.Text = user.UserName;
        userEmail.Text = user.UserEmail;

        var fields = HelpDeskManager.HelpDeskDataProvider.GetFields();
        SetTicketFields(HelpDeskManager.ParseCustomFields(fields));
    }

    /// <summary>Sets the data to attach to the message, by field id. The data is also shown to the player.</summary>
    public void SetTicketFields(IReadOnlyDictionary<long, string> fields)
    {
        ticketFields = fields;

        var lines = new List<string>();
        foreach (var field in HelpDeskField.All)
        {
            if (fields.TryGetValue(field.Id, out var fact)) lines.Add(Describe(field, fact));
        }
        facts.Text = string.Join('\n', lines);
    }

    public void ForgetUser()
    {
        userEmail.Text = "";
        userName.Text = "";
        knownEmail.Value = "";
        knownName.Value = "";
    }

    /// <summary>Moves the focus to the next field on Tab, and to the previous one on Shift+Tab.</summary>
    protected override void OnFrame()
    {
        if (!Keys.Down(Key.Tab)) return;

        TextField[] fields = [userName, userEmail, message];
        var index = Array.IndexOf(fields, Focus.Current);
        if (index < 0) return;

        var isBackwards = Keys.Held(Key.LeftShift) || Keys.Held(Key.RightShift);
        var step = isBackwards ? -1 : 1;
        var next = (index + step + fields.Length) % fields.Length;
        Focus.Set(fields[next]);
    }

    /// <summary>
    /// Returns the name and email address from the player's last message, or else those that the game knows.
    /// </summary>
    UserCredentials GetUser()
    {
        var saved = new UserCredentials(knownName.Value, knownEmail.Value);
        if (saved.UserEmail != "") return saved;

        var provided = HelpDeskManager.HelpDeskDataProvider.GetUserCredentials();
        var isComplete = provided.UserName != "" && provided.UserEmail != "";
        return isComplete ? provided : saved;
    }

    void Send()
    {
        knownName.Value = userName.Text;
        knownEmail.Value = userEmail.Text;

        var ticket = new
        {
            name = userName.Text,
            email = userEmail.Text,
            message = message.Text,
            fields = ticketFields,
        };
        journal.Write("ticket", ticket);
        HelpDeskManager.HelpDeskAnalyticsDelegate.LogSendMessageToSupport();

        Close();
        var confirmation = SimplePopupIntent.CreateMessage("Support/Sent", "Shop/Ok");
        Navigation!.Push<SimplePopup, SimplePopupIntent>(confirmation, animated: true);
    }

    static string Describe(HelpDeskField field, string fact)
    {
        var name = LocalizationUtils.GetLocalizedText($"Support/Field/{field.Name}", field.Name);
        var pattern = Localization.Translate("Support/Field");
        return string.Format(Localization.Current.Culture, pattern, name, GetDisplayText(fact));
    }

    /// <summary>Makes ticket data readable for the player: "true" and "false" are shown as "yes" and "no".</summary>
    static string GetDisplayText(string fact)
    {
        var isYesOrNo = fact is "true" or "false";
        return isYesOrNo ? LocalizationUtils.GetLocalizedText($"Support/Fact/{fact}", fact) : fact;
    }
}
