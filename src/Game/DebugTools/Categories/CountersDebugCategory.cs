using GameMode = Zorvane.Scripts.Game.GameLogic.GameMode;

namespace Zorvane.Scripts.DebugTools;

/// <summary>Debug options for the number of games since the launch, which determines when popups and ads are shown.</summary>
public sealed class CountersDebugCategory(IZorvaneNavigation navigation) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Counters";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        Counter("GameStartCounterClassicMode", GameMode.Classic),
        Counter("GameStartCounterDailyMode", GameMode.DailyChallenge),
        Counter("GameStartCounterJourneyMode", GameMode.Journey),
    ];

    static DebugItem Counter(string title, GameMode mode) => DebugItem.Integer(
        title, PopupsGeneralShowManager.GetGameStartCount(mode),
        count => PopupsGeneralShowManager.DebugChangeGameStartCounter(mode, count));
}
