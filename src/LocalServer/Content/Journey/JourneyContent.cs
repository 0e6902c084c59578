namespace Zorvane.Server;

/// <summary>How the journeys look: map, gems and awards.</summary>
sealed class JourneyContent : AreaContent
{
    public override IEnumerable<string> Bundles => ["journey_spring", "journey_spring_rewards"];
}
