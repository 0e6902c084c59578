using System.Globalization;

/// <summary>Writes a date as the language does: its pattern says where day (d), month (M) and year (y) stand.</summary>
public class DateTimeLocalizedViewer : Component
{
    /// <summary>The terms of the months' names, January first.</summary>
    public static IReadOnlyList<string> Months { get; } =
        [.. Enumerable.Range(1, 12).Select(static month => $"Common/Labels/Month/{month:00}")];

    /// <summary>The term whose translation is the pattern.</summary>
    public string patternTerm = "";
    /// <summary>Shows today, also after midnight.</summary>
    public bool setToNowOnUpdate;
    public IReadOnlyList<string> monthsTerms = Months;
    /// <summary>The one on the same object when empty.</summary>
    public TextLabel? textComponent;

    DateTime time;

    /// <summary>Shows today.</summary>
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

    /// <summary>The first letter of a kind becomes its value, its other letters vanish.</summary>
    string Fill(string pattern)
    {
        var text = new System.Text.StringBuilder();
        for (var i = 0; i < pattern.Length; i++)
            if (pattern[i] is not ('d' or 'M' or 'y')) text.Append(pattern[i]);
            else if (pattern.IndexOf(pattern[i]) == i) text.Append(ValueOf(pattern[i]));
        return text.ToString();
    }

    string ValueOf(char letter) => letter switch
    {
        'd' => time.Day.ToString(CultureInfo.InvariantCulture),
        'M' => Localization.Translate(monthsTerms[time.Month - 1]),
        _ => time.Year.ToString(CultureInfo.InvariantCulture),
    };
}
