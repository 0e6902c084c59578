using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Writes into a text which level of the journey opens the bonus levels.</summary>
public sealed class TextProviderOfJourneyLevelToUnlockBonusLevels : Component
{
    public TextParameters text = null!;
    public string parameterName = "NUM";

    IBonusLevelsConfigLoader bonusLevelsConfigLoader = null!;

    [Inject]
    void Construct(IBonusLevelsConfigLoader bonusLevelsConfigLoader) => this.bonusLevelsConfigLoader = bonusLevelsConfigLoader;

    protected override void OnFirstFrame() => text[parameterName] =
        bonusLevelsConfigLoader.GetAvailabilityConfig()?.UnlockCriterias?.JourneyLevel.ToString(CultureInfo.InvariantCulture);
}
