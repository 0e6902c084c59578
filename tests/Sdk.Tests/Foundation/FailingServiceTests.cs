/*
 * Starts the program with one service that throws when it is created, and checks that the player
 * still reaches the lobby and, for most services, can play a game. A table maps a readable name to
 * the action that breaks the service in the container. The theories receive only the name, look up
 * the action and pass it to Program.Start, so the fault is in place before the lobby is checked.
 */
using Zorvane.Analytics;

namespace Zorvane.Game.Tests;

public sealed class FailingServiceTests : GameTest
{
    /// <summary>
    /// The keys are the theory data, so a failed test shows which service was broken. A new entry
    /// is tested by both theories unless Features excludes its name.
    /// </summary>
    static readonly Dictionary<string, Action<Container>> services = new()
    {
        ["debug controllers"] = Fail<DebugControllersInitHelper>,
        ["gestures"] = Fail<IDebugGesturesDetector>,
        ["remote configuration"] = Fail<IRemoteConfig>,
        ["journey"] = Fail<IJourneyManager>,
        ["economy"] = Fail<IEconomyInitializeHelper>,
        ["coins"] = Fail<EconomyManager>,
        ["shop"] = Fail<ZorvaneShopManager>,
        ["ads"] = Fail<ZorvaneAdManager>,
        ["completed games"] = Fail<CompletedGamesHistory>,
        ["percentiles"] = Fail<PercentilesManager>,
        ["live-ops"] = Fail<ILiveOps>,
        ["live-ops attributes"] = Fail<ILiveOpsAttributes>,
        ["collection events configuration"] = Fail<CollectionEventsLiveOpsConfigProvider>,
        ["collection events"] = Fail<ICollectionEventsManager>,
        ["collection events analytics"] = Fail<CollectionEventsAnalytics>,
        ["tutorials"] = Fail<ITutorialManager>,
        ["popups"] = Fail<GeneralPopupSequenceManager>,
        ["sessions"] = Fail<SessionOfTheDayCounter>,
        ["surveys"] = Fail<SurveyManager>,
        ["migrations"] = Fail<IMigrationManager>,
        ["analytics"] = Fail<IAnalytics>,
    };

    public static TheoryData<string> Services => [.. services.Keys];

    /// <summary>Makes the service throw when it is created.</summary>
    static void Fail<T>(Container container) =>
        container.Replace<T>().FromMethod(static _ => throw new InvalidOperationException("made to fail")).AtStart();

    [Theory, MemberData(nameof(Services))]
    public void The_lobby_opens_even_if_a_service_cannot_be_created(string service)
    {
        Program.Start(services[service]);
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        // Without this check the test would also pass if the failing factory had never been
        // called.
        Assert.Contains(Program.Failures, static line => line.Contains("made to fail", StringComparison.Ordinal));
    }

    /// <summary>The services above, except remote config and analytics, without which no game can be played.</summary>
    public static TheoryData<string> Features => [.. services.Keys.Except(["remote configuration", "analytics"])];

    /// <summary>
    /// Names excluded from Features must match the keys of the table exactly, as Except ignores
    /// names it does not find.
    /// </summary>
    [Theory, MemberData(nameof(Features))]
    public void Games_can_be_played_even_if_a_service_cannot_be_created(string service)
    {
        Program.Start(services[service]);
        Assert.IsType<HomeScreen>(RunningGame.CurrentScreen);
        RunningGame.OpenClassic();
        // The game screen is only checked after the host has run on, which gives it time to open.
        Host.Run(3);
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        // An open screen is not enough: a move must succeed as well.
        Assert.True(Player.Move());
    }
}
