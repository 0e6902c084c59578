using System.Globalization;
using System.Text;

namespace Zorvane.Server;

/// <summary>Tables with invented numbers of players on each journey level, for every hour of the week.</summary>
sealed class SocialContent : AreaContent
{
    const int Levels = 100;

    public static readonly ContentFile Playing = new("social_playing", static () => MakeTable(PlayersOn));
    public static readonly ContentFile Retrying =
        new("social_retrying", static () => MakeTable(static level => PlayersOn(level) * RetryingShare(level)));

    public override IEnumerable<ContentFile> Files => [Playing, Retrying];

    /// <summary>
    /// Returns the number of players on a level at the busiest hour of a weekday. It decreases from level to level,
    /// because some players fall behind.
    /// </summary>
    static double PlayersOn(int level) => 9000 * Math.Pow(level, -0.55);

    /// <summary>
    /// Returns the estimated share of players on a level who are retrying it. It is highest on every fifth level.
    /// </summary>
    static double RetryingShare(int level) => level % 5 == 0 ? 0.45 : 0.15 + 0.02 * (level % 5);

    static byte[] MakeTable(Func<int, double> playersOn)
    {
        var table = new StringBuilder("Day,Time,").AppendJoin(',', Enumerable.Range(1, Levels)).Append('\n');
        foreach (var day in Enum.GetValues<DayOfWeek>())
        {
            for (var hour = 0; hour < 24; hour++)
            {
                var crowd = CrowdAt(day, hour);
                var players = Enumerable.Range(1, Levels).Select(level => (int)(playersOn(level) * crowd));
                table.Append(CultureInfo.InvariantCulture, $"{day},{hour},").AppendJoin(',', players).Append('\n');
            }
        }
        return Encoding.UTF8.GetBytes(table.ToString());
    }

    /// <summary>
    /// Returns the relative number of players at a given time. It peaks at 8 p.m., is lowest at 8 a.m., and rises at
    /// weekends.
    /// </summary>
    static double CrowdAt(DayOfWeek day, int hour)
    {
        var weekdayFactor = day is DayOfWeek.Saturday or DayOfWeek.Sunday ? 1.2 : 1;
        var hourFactor = 0.6 + 0.4 * Math.Cos((hour - 20) / 24.0 * Math.Tau);
        return weekdayFactor * hourFactor;
    }
}
