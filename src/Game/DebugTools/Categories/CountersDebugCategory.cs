using GameMode = Zorvane.Scripts.Game.GameLogic.GameMode;

namespace Zorvane.Scripts.DebugTools;

/// <summary>
/// Debug options for the number of games started or resumed since launch. Trigger rules for popups depend on it.
/// </summary>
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
        title,
        PopupsGeneralShowManager.GetGameStartCount(mode),
        count => PopupsGeneralShowManager.DebugChangeGameStartCounter(mode, count));
}
