using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Lets the player choose a language, which is applied once they confirm.</summary>
public sealed class LanguageSelectScreen : BackwardScreen<EmptyIntent>
{
    /// <summary>The data of a row in the list.</summary>
    public sealed record Lang(
        string languageCode, bool dividerEnabled, Action<string> onClicked, LanguageSelectScreen screen)
    {
        public bool isSelected => languageCode.Equals(screen.SelectedLanguage, StringComparison.OrdinalIgnoreCase);
    }

    public sealed class LanguageSelectList : SimpleListView<LanguageListViewCell, Lang>;

    public LanguageSelectList list = new();

    /// <summary>The language selected in the list. Not applied until the player confirms.</summary>
    public string SelectedLanguage { get; private set; } = "";

    public static SceneObject Build()
    {
        var root = Popup("LanguageSelectScreen").Add(out LanguageSelectScreen screen);
        screen.Transparent = true;

        var closeButton = CloseButton().OnClick(screen, static s => s.OnBackButton());
        var title = Title("Language").Term("Settings/Language");
        var languages = FittedScroll.Build().Get(out ScrollView scroll);
        var confirmButton = MainButton("Done")
            .Grow()
            .Named("Confirm")
            .Term("Settings/Language/Confirm")
            .OnClick(screen, static s => s.OnClickConfirm());

        var rows = scroll.Content!.Object.AsColumn(spacing: 0, stretch: true);
        screen.list.content = rows;
        screen.list.cellTemplate = LanguageListViewCell.Build();
        return root.With(closeButton, title, languages, confirmButton);
    }

    public override string ScreenName() => ScreenNames.LanguagePopup;

    public override Event ScreenShownEvent() => new()
    {
        ScreenName = ScreenName(),
        Subgame = SDK.Analytics.Subgame,
        PayloadString = new Dictionary<string, string?> { ["source"] = SDK.Analytics.LastShownScreenName },
    };

    public override void OnScreenLoading()
    {
        SelectedLanguage = LanguageManager.Language;
        var languages = LanguageManager.GetLanguagesSorted();
        list.SetItems([.. languages.Select((code, i) => new Lang(code, dividerEnabled: i > 0, SelectLanguage, this))]);
    }

    public void SelectLanguage(string code)
    {
        SelectedLanguage = code;
        list.RefreshItems();
    }

    public void OnClickConfirm()
    {
        if (!this.IsActive()) return;
        SetLanguage(SelectedLanguage);
        Close();
    }

    public void SetLanguage(string code)
    {
        if (code.Equals(LanguageManager.Language, StringComparison.OrdinalIgnoreCase)) return;
        LanguageManager.SetLanguage(code, GetSettingsChangeScreenName(SDK.Analytics.LastShownScreenName));
    }

    /// <summary>
    /// Returns the screen name to log as the source of a language change. Uses this screen's name if no screen has been
    /// recorded since launch.
    /// </summary>
    string GetSettingsChangeScreenName(string sourceScreen) =>
        sourceScreen == ScreenNames.AppStart ? ScreenName() : sourceScreen;
}
