using System.Globalization;

namespace Zorvane.Scripts.Screens;

/// <summary>Inserts the number of the journey level that unlocks the bonus levels into a text.</summary>
public sealed class TextProviderOfJourneyLevelToUnlockBonusLevels : Component
{
    public TextParameters text = null!;
    public string parameterName = "NUM";

    IBonusLevelsConfigLoader bonusLevelsConfigLoader = null!;

    [Inject]
    void Construct(IBonusLevelsConfigLoader bonusLevelsConfigLoader) =>
        this.bonusLevelsConfigLoader = bonusLevelsConfigLoader;

    protected override void OnFirstFrame()
    {
        var rule = bonusLevelsConfigLoader.GetAvailabilityConfig()?.UnlockCriterias;
        text[parameterName] = rule?.JourneyLevel.ToString(CultureInfo.InvariantCulture);
    }
}
