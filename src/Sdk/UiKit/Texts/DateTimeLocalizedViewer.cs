using System.Globalization;

/// <summary>
/// Displays a date in the format of the current language. The format is a localised pattern in which d, M and y stand
/// for the day, month and year.
/// </summary>
public class DateTimeLocalizedViewer : Component
{
    /// <summary>The localisation terms of the month names, starting with January.</summary>
    public static IReadOnlyList<string> Months { get; } =
        [.. Enumerable.Range(1, 12).Select(static month => $"Common/Labels/Month/{month:00}")];

    /// <summary>The localisation term of the pattern.</summary>
    public string patternTerm = "";
    /// <summary>Whether to always display the current date, updating it at midnight.</summary>
    public bool setToNowOnUpdate;
    public string[] monthsTerms = [.. Months];
    /// <summary>Defaults to the text on this object.</summary>
    public TextLabel? textComponent;

    DateTime time;

    /// <summary>Displays the current date.</summary>
    public void Init() => Init(Time.Local);

    public void Init(DateTime date)
    {
        time = date;
        Write();
    }

    protected override void OnCreated()
    {
        Localization.Changed += Write;
        if (time == default) time = Time.Local;
        Write();
    }

    protected override void OnDestroyed() => Localization.Changed -= Write;

    protected override void OnFrame()
    {
        if (!setToNowOnUpdate) return;

        var now = Time.Local;
        if (now.Day != time.Day || now.Month != time.Month) Init(now);
    }

    void Write()
    {
        textComponent ??= Get<TextLabel>();
        if (textComponent.Alive()) textComponent.Text = Fill(Localization.Translate(patternTerm));
    }

    /// <summary>
    /// Replaces the first d, M and y with the day, month and year, and removes any repetitions of these letters.
    /// </summary>
    string Fill(string pattern)
    {
        var text = new System.Text.StringBuilder();
        for (var i = 0; i < pattern.Length; i++)
        {
            var letter = pattern[i];
            if (letter is not ('d' or 'M' or 'y')) text.Append(letter);
            else if (pattern.IndexOf(letter) == i) text.Append(ValueOf(letter));
        }
        return text.ToString();
    }

    string ValueOf(char letter) => letter switch
    {
        'd' => time.Day.ToString(CultureInfo.InvariantCulture),
        'M' => Localization.Translate(monthsTerms[time.Month - 1]),
        _ => time.Year.ToString(CultureInfo.InvariantCulture),
    };
}
