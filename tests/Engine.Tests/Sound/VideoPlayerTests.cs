namespace Zorvane.Engine.Tests;

public sealed class VideoPlayerTests : HostTest
{
    [Fact]
    public void It_plays_one_frame_after_it_was_prepared_and_keeps_its_last_picture()
    {
        var player = SceneObject.Create("Video").Add<VideoPlayer>();
        player.Path = "/videos/house.mp4";
        Host.Frame();
        player.Prepare();
        Assert.False(player.IsPrepared);
        Host.Frames(2);
        Assert.True(player.IsPlaying);
        Assert.NotNull(player.Frame);

        player.Time = player.Length - 5;
        Host.Run(4.9);
        Assert.True(player.IsPlaying);
        Host.Run(0.2);
        Assert.Equal((false, player.Length), (player.IsPlaying, player.Time));
        Assert.True(player.Frame.Alive());
    }
}
