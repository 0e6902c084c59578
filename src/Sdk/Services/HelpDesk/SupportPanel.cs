using Corvantis.TechArt;

namespace Corvantis.HelpDesk;

/// <summary>
/// Shows frequently asked questions and a form for writing to the support team. There is no support team yet, so
/// messages are only recorded in a file, together with the data that would be attached to them.
/// </summary>
public sealed partial class SupportPanel : UIScreen<EmptyIntent>
{
    /// <summary>Switches between the form and the frequently asked questions.</summary>
    public UIStateBool isRequestFormOpen = new();
    /// <summary>Shows the player which data will be attached to the message.</summary>
    public TextLabel facts = null!;
    public TextField userName = null!;
    public TextField userEmail = null!;
    public TextField message = null!;
    public Button sendButton = null!;

    readonly VendorJournal journal = new("support");
    readonly PrefsValue<string> savedName = new("Support_UserName", "");
    readonly PrefsValue<string> savedEmail = new("Support_UserEmail", "");
    /// <summary>The data to attach to the message, by the id of the field that contains it.</summary>
    IReadOnlyDictionary<long, string> ticketFields = new Dictionary<long, string>();

    public void OpenHelpCenter()
    {
        isRequestFormOpen.SetState(false);
        HelpDeskManager.HelpDeskAnalyticsDelegate.LogOpenHelpCenter();
    }

    /// <summary>Opens the form for writing to the support team, and fills in what is known.</summary>
    public void OpenRequest()
    {
        isRequestFormOpen.SetState(true);
        sendButton.Interactable = false;   // until the player has written a message
        HelpDeskManager.HelpDeskAnalyticsDelegate.LogOpenSupport();

        var user = SuggestUser();
        userName.Text = user.UserName;
        userEmail.Text = user.UserEmail;

        var fields = HelpDeskManager.HelpDeskDataProvider.GetFields();
        SetTicketFields(HelpDeskManager.ParseCustomFields(fields));
    }

    /// <summary>Sets the data to attach to the message, by field id, and shows it to the player.</summary>
    public void SetTicketFields(IReadOnlyDictionary<long, string> fields)
    {
        ticketFields = fields;

        var lines = new List<string>();
        foreach (var field in HelpDeskField.All)
        {
            if (fields.TryGetValue(field.Id, out var value)) lines.Add(Describe(field, value));
        }
        facts.Text = string.Join('\n', lines);
    }

    /// <summary>Deletes the player's name and email address from the form and from the saved data.</summary>
    public void ForgetUser()
    {
        userEmail.Text = "";
        userName.Text = "";
        savedEmail.Value = "";
        savedName.Value = "";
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
    UserCredentials SuggestUser()
    {
        var saved = new UserCredentials(savedName.Value, savedEmail.Value);
        if (saved.UserEmail != "") return saved;

        var provided = HelpDeskManager.HelpDeskDataProvider.GetUserCredentials();
        var isComplete = provided.UserName != "" && provided.UserEmail != "";
        return isComplete ? provided : saved;
    }

    void Send()
    {
        savedName.Value = userName.Text;
        savedEmail.Value = userEmail.Text;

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

    /// <summary>Returns a line with the name and value of a field, in the player's language.</summary>
    static string Describe(HelpDeskField field, string value)
    {
        var name = LocalizationUtils.GetLocalizedText($"Support/Field/{field.Name}", field.Name);
        var pattern = Localization.Translate("Support/Field");
        return string.Format(Localization.Current.Culture, pattern, name, GetDisplayText(value));
    }

    /// <summary>Returns the value as the player sees it: "true" and "false" become "yes" and "no".</summary>
    static string GetDisplayText(string value)
    {
        var isYesOrNo = value is "true" or "false";
        return isYesOrNo ? LocalizationUtils.GetLocalizedText($"Support/Fact/{value}", value) : value;
    }
}
