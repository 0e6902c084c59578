using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class MissionsOnboardingTests : GameTest
{
    const string Key = ZorvaneTutorialManager.MissionsFtueOnboardingTutorialKey;

    sealed record Missions(bool MissionsEnabled) : IMissionsEntryPoint
    {
        public IMissionsManager Manager => throw new NotSupportedException("Nobody is taught by the missions themselves");
    }

    static Type TopScreen => RunningGame.Shown.GetType();

    ZorvaneTutorialManager Start(bool hasMissions = true, string mode = "onboarding_overlay_and_card_only")
    {
        Program.Start(container => container.Replace<IMissionsEntryPoint>().FromInstance(new Missions(hasMissions)));
        Host.Run(1);   // the lobby has its own way to point there
        ZorvaneTutorialManager.Reset();
        SDK.RemoteConfig.NewValuesFetched(new() { ["daily_tasks_tutorial_mode"] = mode });
        return Scene.Container.Create<ZorvaneTutorialManager>();
    }

    [Theory]
    [InlineData("", typeof(OnboardingTutorialScreen))]
    [InlineData("no target", typeof(HomeScreen))]
    [InlineData("seen", typeof(HomeScreen))]
    [InlineData("other mode", typeof(HomeScreen))]
    [InlineData("no missions", typeof(HomeScreen))]
    public void The_way_to_the_missions_is_pointed_out_once(string obstacle, Type shown)
    {
        var manager = obstacle switch { "other mode" => Start(mode: "none"), "no missions" => Start(hasMissions: false), _ => Start() };
        if (obstacle == "seen") ZorvaneTutorialManager.SeeTutorial(Key);
        var job = manager.GetMissionsShowOnboardingOverlayJob();
        if (obstacle != "no target") AddTarget();
        else foreach (var tab in Scene.FindAll<TutorialTarget>()) tab.Object.SetActive(false);
        job.Execute();
        Host.Run(0.5);
        Assert.Equal(shown, TopScreen);
        Assert.Equal(obstacle is "" or "seen", !ZorvaneTutorialManager.IsTutorialAvailable(Key));
    }

    [Fact]
    public void A_copy_of_the_target_lies_over_it_and_does_not_take_its_place()
    {
        Start();
        var target = AddTarget();
        ZorvaneNavigation.Instance!.Push<OnboardingTutorialScreen, OnboardingTutorialScreenIntent>(
            new(target.Rectangle, target.key, BottomArrow: true), animated: true);
        Host.Run(0.5);
        var copy = Scene.Find<OnboardingTutorialView>()!.GetInChildren<Button>()!;
        Assert.Equal(target.Rectangle.Size, copy.Rectangle.Size);
        Assert.True(Vector3.Distance(target.Rectangle.WorldMiddle, copy.Rectangle.WorldMiddle) < 0.001f);
        Assert.Same(target, Scene.Container.Resolve<TutorialTargetsManager>().GetTargetByKey(target.key));
        target.Object.SetActive(false);
        Assert.Null(Scene.Container.Resolve<TutorialTargetsManager>().GetTargetByKey(target.key));
    }

    [Fact]
    public void The_arrow_beckons_a_while_and_again_when_the_player_is_back()
    {
        Start();
        var target = AddTarget();
        ZorvaneNavigation.Instance!.Push<OnboardingTutorialScreen, OnboardingTutorialScreenIntent>(
            new(target.Rectangle, target.key, BottomArrow: true), animated: true);
        Host.Run(3);
        Assert.True(Beckons());
        Host.Run(20);
        Assert.False(Beckons());
        InputFeed.Move(new(100, 100));
        Assert.True(Beckons());

        bool Beckons()
        {
            var before = Drawing.Pictures;
            Host.Run(2);
            return Drawing.Pictures > before;
        }
    }

    [Fact]
    public void Whether_the_missions_are_explained_is_decided_when_the_job_is_made()
    {
        var manager = Start();
        var job = manager.GetMissionsShowOnboardingCardJob();
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueTutorialCardKey);
        Assert.True(manager.GetMissionsShowOnboardingCardJob().Execute().IsCompletedSuccessfully);
        job.Execute();
        Host.Run(0.5);
        Assert.Equal(typeof(MissionsOnboardingTutorialCardScreen), TopScreen);
    }

    static TutorialTarget AddTarget()
    {
        var target = Scene.FindAll<Button>().First(static button => button.IsActiveAndEnabled).Object.Add<TutorialTarget>();
        target.key = Key;
        Scene.Container.Inject(target);
        return target;
    }
}
