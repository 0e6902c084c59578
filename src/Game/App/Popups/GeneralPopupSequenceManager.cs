using Corvantis.Popups;

namespace Zorvane.Scripts.Managers;

/// <summary>Brings the popups that belong to no screen: a row of them after each start of the app and of a game.</summary>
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
            SimpleJob.Prepare(static () => RateUsManager.CreateShowRateUsJob(RateUsTriggerType.RateUsAppStartXGameStartY)),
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

    /// <summary>Runs once each time that it is allowed to.</summary>
    sealed class ShowPopupsJob(INavigation navigation, IReadOnlyList<IJob> jobs) : IJob
    {
        bool isNextExecuteAllowed;
        /// <summary>
        /// The page to which the player was led away from the popups. They do not come up there, since he came for that page.
        /// </summary>
        UIScreenWithoutIntent? sparedScreen;

        public void AllowNextExecute() => (isNextExecuteAllowed, sparedScreen) = (true, null);

        /// <summary>Nothing below the popups takes input until the last one has closed. One that fails holds up no other.</summary>
        public async Task Execute()
        {
            var lobby = navigation.Stack.LastOrDefault();
            if (!await ShowPopupJob.IsStillInFrontWhenOpen(lobby) || !isNextExecuteAllowed || lobby == sparedScreen) return;
            isNextExecuteAllowed = false;
            var cover = navigation.Push<PopupEmpty>(animated: true);
            foreach (var job in jobs)
            {
                if (!navigation.Stack.Contains(cover))
                {
                    // The next lobby brings the others.
                    (isNextExecuteAllowed, sparedScreen) = (true, navigation.Stack.LastOrDefault());
                    return;
                }
                try { await job.Execute(); }
                catch (Exception e) { Log.Exception(e); }
            }
            await navigation.Remove(cover, animated: true);
        }
    }
}
