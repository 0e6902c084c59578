using System.Globalization;
using System.Text;

namespace Zorvane.Server;

/// <summary>Tables with the number of players on each level of a journey for each hour of the week, for events that show it.</summary>
sealed class SocialContent : AreaContent
{
    const int Levels = 100;

    public static readonly ContentFile
        Playing = new("social_playing", static () => MakeTable(PlayersOn)),
        Retrying = new("social_retrying", static () => MakeTable(static level => PlayersOn(level) * RetryingShare(level)));

    public override IEnumerable<ContentFile> Files => [Playing, Retrying];

    /// <summary>Decreases with each level, as some players stay behind.</summary>
    static double PlayersOn(int level) => 9000 * Math.Pow(level, -0.55);

    /// <summary>Higher on every fifth level, which is a hard one.</summary>
    static double RetryingShare(int level) => level % 5 == 0 ? 0.45 : 0.15 + 0.02 * (level % 5);

    static byte[] MakeTable(Func<int, double> playersOn)
    {
        var table = new StringBuilder("Day,Time,").AppendJoin(',', Enumerable.Range(1, Levels)).Append('\n');
        foreach (var day in Enum.GetValues<DayOfWeek>())
            for (var hour = 0; hour < 24; hour++)
            {
                var crowd = CrowdAt(day, hour);
                table.Append(CultureInfo.InvariantCulture, $"{day},{hour},")
                    .AppendJoin(',', Enumerable.Range(1, Levels).Select(level => (int)(playersOn(level) * crowd))).Append('\n');
            }
        return Encoding.UTF8.GetBytes(table.ToString());
    }

    /// <summary>The crowd peaks at 8 p.m., is smallest at 8 a.m., and grows at weekends.</summary>
    static double CrowdAt(DayOfWeek day, int hour) =>
        (day is DayOfWeek.Saturday or DayOfWeek.Sunday ? 1.2 : 1) * (0.6 + 0.4 * Math.Cos((hour - 20) / 24.0 * Math.Tau));
}
