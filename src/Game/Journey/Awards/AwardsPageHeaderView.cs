using System.Globalization;
using System.Text;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The header of an awards page, which shows its months and year.</summary>
public sealed class AwardsPageHeaderView : Component
{
    const int ShortNameLength = 3;

    /// <summary>
    /// The translation key of the date pattern, which has placeholders for the months (M) and the year (y).
    /// </summary>
    public string i2lPattern = "Journey/Awards/Months";
    public TextLabel headerLabel = null!;
    public string[] monthsTerms = [.. DateTimeLocalizedViewer.Months];

    int monthsOnPage;
    DateTime firstDateOnPage;

    public static SceneObject Build() =>
        Title("").Named("Months").Add(out AwardsPageHeaderView view).Get(out view.headerLabel!);

    public void Initialize(int monthsOnPage, DateTime firstDateOnPage)
    {
        var isFirstCall = this.monthsOnPage == 0;
        if (isFirstCall) Localization.Changed += OnLocalize;

        this.monthsOnPage = monthsOnPage;
        this.firstDateOnPage = firstDateOnPage;
    }

    protected override void OnDestroyed() => Localization.Changed -= OnLocalize;

    public void UpdateHeaderLabel(DateTime firstDateOnPage)
    {
        this.firstDateOnPage = firstDateOnPage;
        headerLabel.Text = Fill(Localization.Translate(i2lPattern));
    }

    void OnLocalize() => UpdateHeaderLabel(firstDateOnPage);

    /// <summary>
    /// Replaces the placeholders in the date pattern. A repeated letter, such as "MMM", counts as one. Days are
    /// omitted.
    /// </summary>
    string Fill(string pattern)
    {
        var text = new StringBuilder();
        for (var i = 0; i < pattern.Length; i++)
        {
            var letter = pattern[i];
            if (letter is not ('d' or 'M' or 'y'))
            {
                text.Append(letter);
                continue;
            }

            var isRepeated = i > 0 && pattern[i - 1] == letter;
            if (isRepeated) continue;

            if (letter == 'M') text.Append(GetMonths());
            else if (letter == 'y') text.Append(firstDateOnPage.Year.ToString(CultureInfo.InvariantCulture));
        }
        return text.ToString();
    }

    /// <summary>Returns the first and the last month on the page.</summary>
    string GetMonths()
    {
        var first = firstDateOnPage.Month;
        var last = first + monthsOnPage - 1;
        return string.Format(
            Localization.Current.Culture,
            Localization.Translate("Journey/Awards/MonthRange"),
            GetShortMonthName(first),
            GetShortMonthName(last));
    }

    /// <summary>
    /// Returns the first three letters of the month's name, or more if another month begins with the same letters, such
    /// as "Juin" and "Juil" in French.
    /// </summary>
    string GetShortMonthName(int month)
    {
        string[] names = [.. monthsTerms.Select(static term => Localization.Translate(term))];
        var name = names[month - 1];
        for (var length = ShortNameLength; length < name.Length; length++)
        {
            var shortName = name[..length];
            var isUnique = names.Count(other => other.StartsWith(shortName, StringComparison.Ordinal)) == 1;
            if (isUnique) return shortName;
        }
        return name;
    }
}
