/*
 * Checks the overlay that points at a button to introduce the missions, the targets it can point
 * at, and the job that shows the missions card. Start() launches the game with a replaced missions
 * entry point, clears the seen tutorials, sets the remote config and returns a new tutorial
 * manager. AddTarget() needs the running scene and therefore comes after it. Execute() runs a job
 * of the manager and lets the game advance until the resulting screen can be checked.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class MissionsOnboardingTests : GameTest
{
    const string Key = ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey;

    sealed record Missions(bool MissionsEnabled) : IMissionsEntryPoint
    {
        public IMissionsManager Manager =>
            throw new NotSupportedException("The onboarding must not use the missions manager");
    }

    ZorvaneTutorialManager Start(bool hasMissions = true, bool hasTutorial = true)
    {
        // The entry point is replaced while the container is being set up, so the lobby already
        // sees the chosen missions setting.
        Program.Start(container => container.Replace<IMissionsEntryPoint>().FromInstance(new Missions(hasMissions)));
        Host.Run(1);   // otherwise the lobby might still show the overlay by itself
        ZorvaneTutorialManager.Reset();
        SDK.RemoteConfig.NewValuesFetched(
            new() { ["daily_tasks_tutorial_mode"] = hasTutorial ? "onboarding_overlay_and_card_only" : "none" });
        return Scene.Container.Create<ZorvaneTutorialManager>();
    }

    void Execute(IJob job)
    {
        // The task is not awaited; the half second that follows gives a pushed screen time to
        // open.
        job.Execute();
        Host.Run(0.5);
    }

    static void PushOverlay(TutorialTarget target) =>
        ZorvaneNavigation.Instance!.Push<OnboardingTutorialScreen, OnboardingTutorialScreenIntent>(
            new(target.Rectangle, target.key, BottomArrow: true), animated: true);

    [Fact]
    public void The_missions_onboarding_overlay_is_shown_once()
    {
        var manager = Start();
        var job = manager.GetMissionsShowOnboardingOverlayJob();
        AddTarget();

        Execute(job);
        Assert.IsType<OnboardingTutorialScreen>(RunningGame.CurrentScreen);
        Assert.False(ZorvaneTutorialManager.IsTutorialAvailable(Key));

        PressEscape();
        // A fresh job is needed to show that the overlay stays away because it was seen, not
        // because the old job was used up.
        Execute(manager.GetMissionsShowOnboardingOverlayJob());
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void The_overlay_is_not_shown_if_missions_or_their_tutorial_are_disabled(bool hasMissions, bool hasTutorial)
    {
        var job = Start(hasMissions, hasTutorial).GetMissionsShowOnboardingOverlayJob();
        AddTarget();

        Execute(job);

        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        // An overlay that was held back does not count as seen, so it can still appear later.
        Assert.True(ZorvaneTutorialManager.IsTutorialAvailable(Key));
    }

    [Fact]
    public void The_overlay_is_not_shown_without_a_button_to_point_at()
    {
        var job = Start().GetMissionsShowOnboardingOverlayJob();
        // The scene may have targets of its own, so it is not enough to leave out AddTarget().
        foreach (var target in Scene.FindAll<TutorialTarget>()) target.Object.SetActive(false);

        Execute(job);

        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        Assert.True(ZorvaneTutorialManager.IsTutorialAvailable(Key));
    }

    [Fact]
    public void The_copy_of_a_tutorial_target_covers_it_but_is_not_a_target_itself()
    {
        Start();
        var target = AddTarget();
        PushOverlay(target);
        Host.Run(0.5);
        // The new size moves the button while the overlay is open, and the copy has to follow it.
        Host.Resize(700, 900);
        Host.Run(0.1);

        var copy = Scene.Find<OnboardingTutorialView>()!.GetInChildren<Button>()!;
        Assert.Equal(target.Rectangle.Size, copy.Rectangle.Size);
        Assert.True(Vector3.Distance(target.Rectangle.WorldCenter, copy.Rectangle.WorldCenter) < 0.001f);

        var targets = Scene.Container.Resolve<TutorialTargetsManager>();
        Assert.Same(target, targets.GetTargetByKey(Key));
        // With the real target gone, a copy that had registered itself under the same key would be
        // found here.
        target.Object.SetActive(false);
        Assert.Null(targets.GetTargetByKey(Key));
    }

    [Fact]
    public void A_tutorial_target_stays_available_when_another_with_the_same_key_disappears()
    {
        Start();
        var target = AddTarget();
        // Hiding the first button also makes AddTarget() choose a different one, since it takes
        // the first active button.
        target.Object.SetActive(false);
        var other = AddTarget();

        target.Object.SetActive(true);
        // Both targets are active under one key at this point, so removing this one must not
        // remove the entry of the other.
        other.Object.SetActive(false);

        Assert.Same(target, Scene.Container.Resolve<TutorialTargetsManager>().GetTargetByKey(Key));
    }

    [Fact]
    public void The_arrow_is_animated_for_a_while_and_again_after_new_input()
    {
        Start();
        PushOverlay(AddTarget());

        Host.Run(3);
        Assert.True(IsAnimated());

        Host.Run(20);
        Assert.False(IsAnimated());

        InputFeed.Move(new(100, 100));
        Assert.True(IsAnimated());

        // Compares the number of drawn frames, which stays the same while nothing moves. Each call
        // itself takes two seconds: the first covers seconds 3 to 5, the second 25 to 27.
        bool IsAnimated()
        {
            var before = Drawing.FrameCount;
            Host.Run(2);
            return Drawing.FrameCount > before;
        }
    }

    [Fact]
    public void Whether_to_show_the_missions_card_is_decided_when_the_job_is_created()
    {
        var manager = Start();
        var jobBeforeCardWasSeen = manager.GetMissionsShowOnboardingCardJob();
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueTutorialCardKey);
        var jobAfterwards = manager.GetMissionsShowOnboardingCardJob();

        Assert.True(jobAfterwards.Execute().IsCompletedSuccessfully);
        // This job was created while the card was still unseen, so it shows the card although it
        // has been seen since.
        Execute(jobBeforeCardWasSeen);
        Assert.IsType<MissionsOnboardingTutorialCardScreen>(RunningGame.CurrentScreen);
    }

    /// <summary>Turns a visible button into a target of the tutorial.</summary>
    static TutorialTarget AddTarget()
    {
        var button = Scene.FindAll<Button>().First(static button => button.IsActiveAndEnabled);
        var target = button.Object.Add<TutorialTarget>();
        target.key = Key;
        Scene.Container.Inject(target);
        return target;
    }
}
