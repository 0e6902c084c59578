/*
 * Tests VideoPlayer with small videos that are written to a temporary folder for each test. Every
 * picture has a single colour, so the red value of one pixel tells which picture is showing.
 * Prepare only begins the work: playback starts by itself within the next two frames, and from
 * then on the clock of the host drives it.
 */
using SkiaSharp;
using static Zorvane.Engine.Tests.TestGif;

namespace Zorvane.Engine.Tests;

public sealed class VideoPlayerTests : HostTest
{
    readonly string folder = Directory.CreateTempSubdirectory("video-").FullName;
    readonly VideoPlayer player;

    public VideoPlayerTests() => player = SceneObject.Create("Video").Add<VideoPlayer>();

    /// <summary>The amount of red in the current picture, from 0 to 255.</summary>
    int Red
    {
        get
        {
            // Frame must not be null, so this can be read only once the video is prepared.
            using var picture = SKBitmap.Decode(player.Frame!.ToPng());
            return picture.GetPixel(0, 0).Red;
        }
    }

    /// <summary>Starts a video of six seconds, which gets redder by 51 every second.</summary>
    void PlayVideo()
    {
        player.Path = TestVideo.Write(Path.Combine(folder, "house.webp"), seconds: 6);
        player.Prepare();
        Host.Frames(2);
    }

    [Fact]
    public void Playback_starts_soon_after_preparation()
    {
        player.Path = TestVideo.Write(Path.Combine(folder, "house.webp"), seconds: 6);
        Assert.True(VideoPlayer.CanPlay(player.Path));

        player.Prepare();
        Assert.False(player.IsPrepared);
        Host.Frames(2);
        Assert.True(player.IsPlaying);
        Assert.Equal(6, player.Length);
        Assert.Equal(0, Red);
    }

    [Fact]
    public void The_picture_follows_the_time_and_any_jump_in_it()
    {
        PlayVideo();
        // The extra tenth keeps the check away from the change of picture at 3 s.
        Host.Run(3.1);
        Assert.Equal(3 * 51, Red);

        player.Time = 1;
        // The jump shows in the picture once a frame has run.
        Host.Frame();
        Assert.Equal(51, Red);
    }

    [Fact]
    public void The_last_picture_stays_after_the_end()
    {
        PlayVideo();
        // Playback reaches 5.9 s in the first run and would reach 6.1 s in the second. Time stops
        // at the length, 6, and the picture stays at the last one, 5 * 51 = 255.
        player.Time = 4;
        Host.Run(1.9);
        Assert.True(player.IsPlaying);

        Host.Run(0.2);
        Assert.False(player.IsPlaying);
        Assert.Equal(6, player.Time);
        Assert.Equal(255, Red);
    }

    [Fact]
    public void Pausing_the_app_pauses_the_video()
    {
        PlayVideo();
        Host.Run(2);
        var position = player.Time;

        Host.SetState(focused: false, paused: true);
        Host.Run(3);
        Assert.Equal(position, player.Time, 0.01f);

        Host.SetState(focused: true, paused: false);
        Host.Run(1);
        // Only the second after the pause counts. With the paused time, the position would have
        // moved by 4 s.
        Assert.Equal(position + 1, player.Time, 0.1f);
    }

    [Fact]
    public void A_video_plays_at_once_even_if_the_app_was_paused_earlier()
    {
        Host.SetState(focused: false, paused: true);
        // These three seconds pass before Prepare and must not shift the start of the video.
        Host.Run(3);
        Host.SetState(focused: true, paused: false);

        player.Path = TestVideo.Write(Path.Combine(folder, "house.webp"), seconds: 6);
        player.Prepare();
        Host.Run(2);
        Assert.Equal(2, player.Time, 0.1f);
    }

    [Fact]
    public void GIF_frames_can_be_removed_again_or_build_on_skipped_ones()
    {
        // Each frame lasts a second, so the checks fall into the first, second and third frame,
        // and the long step then goes from about 2.7 to 4.7 s, past the whole fourth frame. Its
        // green must still be drawn, because the transparent last frame shows what lies beneath.
        player.Path = Path.Combine(folder, "flash.gif");
        TestGif.Write(
            player.Path,
            (Pixel.Red, Afterwards.Keep),
            (Pixel.Green, Afterwards.Remove),
            (Pixel.Transparent, Afterwards.Keep),
            (Pixel.Green, Afterwards.Keep),
            (Pixel.Transparent, Afterwards.Keep));
        player.Prepare();

        Host.Run(0.9);
        Assert.Equal(255, Red);
        Host.Run(0.9);
        Assert.Equal(0, Red);
        Host.Run(0.9);
        Assert.Equal(255, Red);   // the first frame, seen through the third one
        Host.Frame(2);
        Assert.Equal(0, Red);   // the skipped fourth frame, seen through the last one
    }

    [Fact]
    public void Files_that_are_not_videos_never_play()
    {
        player.Path = Path.Combine(folder, "letter.txt");
        File.WriteAllText(player.Path, "Dear player");
        Assert.False(VideoPlayer.CanPlay(player.Path));

        // Preparing an unreadable file throws nothing and leaves the player unprepared, with
        // length 0.
        player.Prepare();
        Host.Frames(2);
        Assert.False(player.IsPrepared);
        Assert.False(player.IsPlaying);
        Assert.Equal(0, player.Length);
    }

    public override void Dispose()
    {
        // The host is cleaned up before the folder goes, since some systems refuse to delete files
        // that are still open.
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
