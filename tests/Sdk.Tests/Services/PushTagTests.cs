/*
 * Checks that push tags from the game, the remote config and the push service agree across several
 * launches. A test starts the game, changes tags or config values, and runs the host so that
 * pending work is done. It then reads the service back through a new PushService instead of asking
 * the SDK. Restart separates two launches, and tags set in the first must still be there in the
 * second.
 */
namespace Zorvane.Game.Tests;

public sealed class PushTagTests : GameTest
{
    /// <summary>Starts the game. Remote config can add the tag "group".</summary>
    void Start(int? group = null)
    {
        if (group is not null)
        {
            SDK.RemoteConfig.SetLocalOverrides($$"""{ "one_signal_tags": [{ "key": "group", "value": {{group}} }] }""");
        }
        Program.Start();
        _ = SDK.PushNotifications.AskForPermissionsAsync();
        Host.Run(1);
    }

    static string Reward => $"coin_reward_for_dc_win={ZorvaneConfig.CoinRewardForDailyChallengeWin()}";

    /// <summary>
    /// Sorted by key, so that the expected lists have a fixed order: city, the reward, group.
    /// </summary>
    static async Task<IEnumerable<string>> TagsOfService()
    {
        var tags = await new PushService().GetTags();
        return from tag in tags orderby tag.Key select $"{tag.Key}={tag.Value}";
    }

    [Fact]
    public async Task Tags_of_the_game_and_the_remote_config_are_sent_to_the_service()
    {
        Start(group: 3);
        SDK.PushNotifications.SetTag("city", "Riga");
        Host.Run(1);
        Assert.Equal(["city=Riga", Reward, "group=3"], await TagsOfService());

        // The city is not set again after the restart, so it must have been remembered, while
        // group follows the config from 3 to 4.
        Restart();
        Start(group: 4);
        Assert.Equal(["city=Riga", Reward, "group=4"], await TagsOfService());

        SDK.PushNotifications.DeleteTag("city");
        Host.Run(1);
        Assert.Null(SDK.PushNotifications.GetTag("city"));
        Assert.Equal([Reward, "group=4"], await TagsOfService());
        AssertNothingFailed();
    }

    [Fact]
    public async Task Tags_known_only_to_the_service_are_imported_at_the_first_launch_and_deleted_at_later_ones()
    {
        await new PushService().SendTag("old", "1");
        Start();
        Assert.Equal("1", SDK.PushNotifications.GetTag("old"));

        Restart();
        // Sent between two launches, this tag is unknown to the game and is removed by the next
        // start; old was imported before and stays.
        await new PushService().SendTag("foreign", "1");
        Start();
        Assert.Equal([Reward, "old=1"], await TagsOfService());

        Restart();
        Program.Start(static _ => SDK.PushNotifications.DeleteAllTags());   // already while the game starts
        Host.Run(1);
        Assert.DoesNotContain("old=1", await TagsOfService());
    }

    [Fact]
    public async Task Push_notifications_can_be_disabled_by_the_remote_config_and_enabled_later()
    {
        Program.Start();
        SDK.RemoteConfig.NewValuesFetched(new() { ["remote_push_notifications"] = false });
        _ = SDK.PushNotifications.AskForPermissionsAsync();
        Host.Run(1);

        Assert.Null(SDK.PushNotifications.PushToken);
        Assert.Empty(await TagsOfService());

        Restart();
        Program.Start();
        // Permission is not requested again in this launch: the config value has to be enough to
        // bring the token.
        SDK.RemoteConfig.NewValuesFetched(new() { ["remote_push_notifications"] = true });
        Host.Run(1);
        Assert.NotNull(SDK.PushNotifications.PushToken);
    }
}
