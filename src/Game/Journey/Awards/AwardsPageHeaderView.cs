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
    public IReadOnlyList<string> monthsTerms = DateTimeLocalizedViewer.Months;

    int monthsOnPage;
    DateTime firstDateOnPage;

    public static SceneObject Build() => Title("").Named("Months").Add(out AwardsPageHeaderView view).Get(out view.headerLabel!);

    public void Initialize(int monthsOnPage, DateTime firstDateOnPage)
    {
        if (this.monthsOnPage == 0) Localization.Changed += OnLocalize;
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
            if (pattern[i] is not ('d' or 'M' or 'y')) text.Append(pattern[i]);
            else if (i == 0 || pattern[i - 1] != pattern[i])
            {
                text.Append(pattern[i] switch
                {
                    'M' => $"{GetShortMonthName(firstDateOnPage.Month)} - {GetShortMonthName(firstDateOnPage.Month + monthsOnPage - 1)}",
                    'y' => firstDateOnPage.Year.ToString(CultureInfo.InvariantCulture),
                    _ => "",
                });
            }
        }
        return text.ToString();
    }

    string GetShortMonthName(int month)
    {
        var name = Localization.Translate(monthsTerms[month - 1]);
        return name[..Math.Min(ShortNameLength, name.Length)];
    }
}
