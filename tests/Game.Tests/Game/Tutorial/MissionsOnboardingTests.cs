using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class MissionsOnboardingTests : GameTest
{
    const string Key = ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey;

    /// <summary>
    /// Answers only whether missions are enabled. Any use of the manager throws and so makes the
    /// test fail.
    /// </summary>
    sealed record Missions(bool MissionsEnabled) : IMissionsEntryPoint
    {
        public IMissionsManager Manager =>
            throw new NotSupportedException("The onboarding must not use the missions manager");
    }

    static Type TopScreen => RunningGame.CurrentScreen.GetType();

    ZorvaneTutorialManager Start(bool hasMissions = true, string mode = "onboarding_overlay_and_card_only")
    {
        Program.Start(container => container.Replace<IMissionsEntryPoint>().FromInstance(new Missions(hasMissions)));
        Host.Run(1);   // otherwise the lobby might still show the overlay by itself
        // Comes after the lobby has run, so that nothing it may have marked as seen affects the
        // test.
        ZorvaneTutorialManager.Reset();
        SDK.RemoteConfig.NewValuesFetched(new() { ["daily_tasks_tutorial_mode"] = mode });
        // Created only now, when the reset and the remote mode are in place.
        return Scene.Container.Create<ZorvaneTutorialManager>();
    }

    static void PushOverlay(TutorialTarget target) =>
        ZorvaneNavigation.Instance!.Push<OnboardingTutorialScreen, OnboardingTutorialScreenIntent>(
            new(target.Rectangle, target.key, BottomArrow: true), animated: true);

    /// <summary>
    /// Each obstacle alone must keep the lobby on top. The empty string stands for the case without
    /// any obstacle.
    /// </summary>
    [Theory]
    [InlineData("", typeof(OnboardingTutorialScreen))]
    [InlineData("no target", typeof(HomeScreen))]
    [InlineData("seen", typeof(HomeScreen))]
    [InlineData("other mode", typeof(HomeScreen))]
    [InlineData("no missions", typeof(HomeScreen))]
    public void The_missions_onboarding_overlay_is_shown_once(string obstacle, Type expected)
    {
        var manager = obstacle switch
        {
            "other mode" => Start(mode: "none"),
            "no missions" => Start(hasMissions: false),
            _ => Start(),
        };

        if (obstacle == "seen") ZorvaneTutorialManager.SeeTutorial(Key);
        // The job is created before the target is added, so it has to look for the target when it
        // is executed.
        var job = manager.GetMissionsShowOnboardingOverlayJob();
        if (obstacle == "no target")
        {
            foreach (var tab in Scene.FindAll<TutorialTarget>()) tab.Object.SetActive(false);
        }
        else
        {
            AddTarget();
        }

        job.Execute();
        Host.Run(0.5);

        Assert.Equal(expected, TopScreen);
        // If the overlay was held back for another reason, the tutorial must remain available and
        // not be used up.
        var wasSeen = obstacle is "" or "seen";
        Assert.Equal(!wasSeen, ZorvaneTutorialManager.IsTutorialAvailable(Key));
    }

    [Fact]
    public void The_copy_of_a_tutorial_target_covers_it_but_is_not_a_target_itself()
    {
        Start();
        var target = AddTarget();
        PushOverlay(target);
        Host.Run(0.5);
        // Resizes the window while the overlay is open, so the copy has to follow its target to
        // the new layout.
        Host.Resize(700, 900);
        Host.Run(0.1);

        var copy = Scene.Find<OnboardingTutorialView>()!.GetInChildren<Button>()!;
        Assert.Equal(target.Rectangle.Size, copy.Rectangle.Size);
        Assert.True(Vector3.Distance(target.Rectangle.WorldCenter, copy.Rectangle.WorldCenter) < 0.001f);

        var targets = Scene.Container.Resolve<TutorialTargetsManager>();
        Assert.Same(target, targets.GetTargetByKey(target.key));
        target.Object.SetActive(false);
        Assert.Null(targets.GetTargetByKey(target.key));

        // The first target is inactive now, so its button is skipped and another one gets the key.
        // Both then swap their state, and the target that goes inactive must not take the entry of
        // the active one with it.
        var other = AddTarget();   // has the same key
        target.Object.SetActive(true);
        other.Object.SetActive(false);
        Assert.Same(target, targets.GetTargetByKey(target.key));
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

        // Lets two seconds pass and checks whether anything was drawn. The count stands still
        // while the picture does not change, so each call also moves time on by two seconds.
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
        var job = manager.GetMissionsShowOnboardingCardJob();
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueTutorialCardKey);
        // A job created after the card was seen is complete at once, while the earlier job below
        // still shows the card.
        Assert.True(manager.GetMissionsShowOnboardingCardJob().Execute().IsCompletedSuccessfully);

        job.Execute();
        Host.Run(0.5);
        Assert.Equal(typeof(MissionsOnboardingTutorialCardScreen), TopScreen);
    }

    /// <summary>
    /// Turns the first active button into a target with the onboarding key. The key is set before
    /// the injection.
    /// </summary>
    static TutorialTarget AddTarget()
    {
        var button = Scene.FindAll<Button>().First(static button => button.IsActiveAndEnabled);
        var target = button.Object.Add<TutorialTarget>();
        target.key = Key;
        Scene.Container.Inject(target);
        return target;
    }
}
