namespace Corvantis.HelpDesk;

/// <summary>
/// Opens the help centre and the support form. Details of the player and the device are attached to every message.
/// </summary>
public static class HelpDeskManager
{
    internal const string Tag = "[QRV][Zendesk]";

    static SupportPanel? panel;

    static HelpDeskManager() => Statics.OnReset(static () =>
    {
        panel = null;
        HelpDeskDataProvider = new BaseHelpDeskDataProvider();
        HelpDeskAnalyticsDelegate = new HelpDeskDefaultAnalyticsDelegate();
    });

    /// <summary>
    /// The names of standard ticket fields, which are not filled with details of the player or the device.
    /// </summary>
    public static IReadOnlySet<string> IgnoredFields { get; } = new HashSet<string>
    {
        "Subject",
        "Description",
        "Status",
        "Type",
        "Priority",
        "Group",
        "Assignee",
        "Title",
        "Category",
    };

    public static IHelpDeskDataProvider HelpDeskDataProvider { get; set; } = new BaseHelpDeskDataProvider();

    public static IHelpDeskAnalyticsDelegate HelpDeskAnalyticsDelegate { get; set; } =
        new HelpDeskDefaultAnalyticsDelegate();

    /// <summary>Whether the help centre or the support form is open.</summary>
    public static bool IsHelpDeskOpen => panel.Alive();

    /// <summary>Opens the answers to frequently asked questions.</summary>
    public static void OpenHelpCenter() => OpenNewPanel().OpenHelpCenter();

    /// <summary>Opens the form for writing to the support team.</summary>
    public static void OpenSupport() => OpenNewPanel().OpenRequest();

    /// <summary>
    /// Deletes the name and email address that the player has entered. Only works while the help desk is open.
    /// </summary>
    public static void DeleteUserInfo()
    {
        if (panel.Alive()) panel.ForgetUser();
    }

    /// <summary>
    /// Returns the values of all custom ticket fields by their ids. Skips <see cref="IgnoredFields"/>, and fields for
    /// which there is no value.
    /// </summary>
    /// <param name="fields">The values by the names of the fields.</param>
    public static Dictionary<long, string> ParseCustomFields(IReadOnlyDictionary<string, string> fields)
    {
        Dictionary<long, string> customFields = [];
        foreach (var (name, id) in HelpDeskField.All)
        {
            if (IgnoredFields.Contains(name)) continue;

            if (fields.TryGetValue(name, out var value))
            {
                customFields[id] = value;
            }
            else
            {
                Logger.LogWarning(
                    $"{Tag} Can't find field '{name}' in customFields dictionary'. Please check field name!");
            }
        }
        return customFields;
    }

    static SupportPanel OpenNewPanel()
    {
        if (panel.Alive()) panel.Close();

        panel = NavigationScreen.Main.Push<SupportPanel>(animated: true);
        return panel;
    }
}
