using Corvantis.Popups;

namespace Zorvane.Scripts.Managers;

/// <summary>
/// Shows the general popups that are due after a launch or a game start. They are about updates, language, consent,
/// permissions and rating.
/// </summary>
public sealed class GeneralPopupSequenceManager : IBasicScreenJobProvider
{
    readonly PopupManager popupManager = PopupManager.Instance;
    readonly ShowPopupsJob showPopupsJob;

    public GeneralPopupSequenceManager(
        LazyInject<IUpdateManager> updateManager, IAnalytics analytics, INavigation navigation)
    {
        popupManager.RegisterPopup(new ZorvaneGdprScreen(navigation));
        popupManager.RegisterPopup(new IDFAPopup());
        popupManager.RegisterPopup(new PushNotificationsPopup());
        popupManager.RegisterPopup(new GoogleCMPPopup());

        showPopupsJob = new(navigation,
        [
            SimpleJob.Prepare(() => updateManager.Value!.CreateShowNativeUpdatePopupJob()),
            SimpleJob.Prepare(LanguageManager.CreateShowLanguageSelectJob),
            PrivacyPolicyConsentPopupJob.CreatePrivacyPolicyConsentPopupJob(),
            new SimpleJob(() => popupManager.ShowPopups(analytics.LastShownScreenName)),
            SimpleJob.Prepare(
                static () => RateUsManager.CreateShowRateUsJob(RateUsTriggerType.RateUsAppStartXGameStartY)),
        ]);
    }

    public IJob BasicScreensSequenceJob => showPopupsJob;

    public void IncrementAppStartCount()
    {
        popupManager.IncrementAppStartCount();
        showPopupsJob.AllowNextExecute();
    }

    public void IncrementGameStartCount()
    {
        popupManager.IncrementGameStartCount();
        showPopupsJob.AllowNextExecute();
    }

    /// <summary>
    /// Shows the popups at most once after each call to <see cref="AllowNextExecute"/>, unless they are interrupted.
    /// </summary>
    sealed class ShowPopupsJob(INavigation navigation, IReadOnlyList<IJob> jobs) : IJob
    {
        bool isNextExecuteAllowed;

        /// <summary>
        /// The screen that interrupted the popups. The remaining popups are not shown on top of it until the next call
        /// to <see cref="AllowNextExecute"/>.
        /// </summary>
        UIScreenWithoutIntent? screenWithoutPopups;

        public void AllowNextExecute()
        {
            isNextExecuteAllowed = true;
            screenWithoutPopups = null;
        }

        /// <summary>
        /// Shows the popups, blocking input to the screens below until the last one has closed. Failures are logged and
        /// do not stop the remaining popups.
        /// </summary>
        public async Task Execute()
        {
            var screen = navigation.Stack.LastOrDefault();
            var isReady = await ShowPopupJob.WaitUntilReadyForPopup(screen);
            if (!isReady || !isNextExecuteAllowed || screen == screenWithoutPopups) return;

            isNextExecuteAllowed = false;
            var cover = navigation.Push<PopupEmpty>(animated: true);
            foreach (var job in jobs)
            {
                if (!navigation.Stack.Contains(cover))
                {
                    // Allow the popups to be shown again, but not on the screen that interrupted them.
                    isNextExecuteAllowed = true;
                    screenWithoutPopups = navigation.Stack.LastOrDefault();
                    return;
                }

                try { await job.Execute(); }
                catch (Exception e) { Log.Exception(e); }
            }
            await navigation.Remove(cover, animated: true);
        }
    }
}
