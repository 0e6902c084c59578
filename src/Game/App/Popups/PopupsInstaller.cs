/*
 * Makes the general popups available to the app. RegisterResources loads their texts and registers
 * the templates from which screens are built, together with debug entries that open them with
 * sample intents. InstallBindings puts the managers behind these popups into the container. A new
 * popup needs its template registered here before navigation can push it, and a debug entry if it
 * should be reachable for testing.
 */
namespace Zorvane.Scripts.Installers;

/// <summary>Installs the app's general popups, such as messages, surveys and ratings.</summary>
public sealed class PopupsInstaller : AreaInstaller
{
    public override void RegisterResources()
    {
        LoadTexts("Popups");
        RegisterSimplePopups();
        RegisterMessages();
        RegisterSurveys();
        RegisterRatings();

        Templates.Register<ForceUpdateScreen>("ForceUpdateScreen", ForceUpdateScreen.Build);
        DebugNavigationOpenScreen.BindScreen<ForceUpdateScreen>(animated: true);
    }

    public override void InstallBindings()
    {
        // The sequence manager takes IUpdateManager lazily and reads it inside a job, not in its
        // constructor.
        Container.BindInterfacesAndSelf<GeneralPopupSequenceManager>().AtStart();
        Container.Bind<SurveyManager>().AsSingle();
        Container.Bind<IUpdateManager>().To<UpdateManager>().AsSingle();
    }

    void RegisterSimplePopups()
    {
        // GeneralPopupSequenceManager pushes this screen as a cover while its popups run, so the
        // template is needed outside debugging too.
        Templates.Register<PopupEmpty>("PopupEmpty", PopupEmpty.Build);
        DebugNavigationOpenScreen.BindScreen<PopupEmpty>(animated: true);
        RegisterPopup<PopupStartTutorialScreen>(static () => SimplePopupIntent.CreateQuestion("Popup/Tutorial"));
        RegisterPopup<PopupResetStatsScreen>(static () => SimplePopupIntent.CreateQuestion("Popup/ResetStats"));
        RegisterPopup<DataRegulationsConsentPopup>(
            static () => SimplePopupIntent.CreateMessage("Consent", "Consent/Yes"));
    }

    static void RegisterMessages()
    {
        Templates.Register<FlexiblePopup>("FlexiblePopup", FlexiblePopup.Build);
        // Passed as a method, so remote config is read when the intent is requested, not during
        // registration.
        DebugNavigationOpenScreen.BindScreen<FlexiblePopup, FlexiblePopupIntent>(DebugPopups.Message, animated: true);
        // The two gift entries cover different texts: 1500 coins select the general coin message,
        // and 0 coins the one for power-ups.
        DebugNavigationOpenScreen.BindScreen<FlexiblePopup, FlexiblePopupIntent>(
            static () => DebugPopups.Gift(coins: 1500), animated: true);
        DebugNavigationOpenScreen.BindScreen<FlexiblePopup, FlexiblePopupIntent>(
            static () => DebugPopups.Gift(coins: 0), animated: true);
    }

    static void RegisterSurveys()
    {
        Templates.Register<PopupFlexibleSurvey>("PopupFlexibleSurvey", PopupFlexibleSurvey.Build);
        foreach (var hasSubmitButton in (ReadOnlySpan<bool>)[true, false])
        {
            foreach (var answers in (ReadOnlySpan<int>)[3, 6])
            {
                // The loops bind four variants: 3 or 6 answers, each with and without a submit
                // button. Loop variables are new in each iteration, so each lambda keeps its own
                // values.
                DebugNavigationOpenScreen.BindScreen<PopupFlexibleSurvey, SurveyPopupIntent>(
                    () => DebugPopups.Survey(hasSubmitButton, answers), animated: true);
            }
        }
    }

    /// <summary>
    /// Registers <see cref="RateUsScreen"/>, which asks a yes/no question, and <see cref="RateThisAppScreen"/>, which
    /// asks for a number of stars.
    /// </summary>
    static void RegisterRatings()
    {
        Templates.Register<RateUsScreen>("RateUsScreen", RateUsScreen.Build);
        Templates.Register<RateThisAppScreen>("RateThisAppScreen", RateThisAppScreen.Build);
        // Both entries are bound to RateUsScreen and differ only in the intent's type, which is
        // null in the second.
        DebugNavigationOpenScreen.BindScreen<RateUsScreen, RateUsScreenIntent>(
            static () => DebugPopups.RateUs(RateThisAppScreen.TriggerType), animated: true);
        DebugNavigationOpenScreen.BindScreen<RateUsScreen, RateUsScreenIntent>(
            static () => DebugPopups.RateUs(type: null), animated: true);
    }
}
