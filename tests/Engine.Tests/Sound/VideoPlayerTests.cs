using SkiaSharp;

namespace Zorvane.Engine.Tests;

public sealed class VideoPlayerTests : HostTest
{
    readonly string folder = Directory.CreateTempSubdirectory("video-").FullName;
    readonly VideoPlayer player;

    public VideoPlayerTests() => player = SceneObject.Create("Video").Add<VideoPlayer>();

    int Red
    {
        get
        {
            using var picture = SKBitmap.Decode(player.Frame!.ToPng());
            return picture.GetPixel(0, 0).Red;
        }
    }

    [Fact]
    public void Playback_starts_after_preparation_and_keeps_showing_the_last_picture()
    {
        player.Path = TestVideo.Write(Path.Combine(folder, "house.webp"), seconds: 6);
        Assert.True(VideoPlayer.CanPlay(player.Path));

        player.Prepare();
        Assert.False(player.IsPrepared);
        Host.Frames(2);
        Assert.Equal((true, 6, 0), (player.IsPlaying, player.Length, Red));

        Host.Run(3.1);
        Assert.Equal(153, Red);

        player.Time = 1;
        Host.Frame();
        Assert.Equal(51, Red);
        player.Time = player.Length - 2;
        Host.Run(1.9);
        Assert.True(player.IsPlaying);
        Host.Run(0.2);
        Assert.Equal((false, player.Length, 255), (player.IsPlaying, player.Time, Red));
    }

    [Fact]
    public void Pausing_the_app_pauses_the_video()
    {
        player.Path = TestVideo.Write(Path.Combine(folder, "house.webp"), seconds: 6);
        player.Prepare();
        Host.Run(2);
        var position = player.Time;

        Host.SetState(focused: false, paused: true);
        Host.Run(3);
        Assert.Equal(position, player.Time, 0.01f);

        Host.SetState(focused: true, paused: false);
        Host.Run(1);
        Assert.Equal(position + 1, player.Time, 0.1f);
    }

    [Fact]
    public void GIF_frames_can_be_removed_again_or_build_on_skipped_ones()
    {
        const byte red = 0;
        const byte green = 1;
        const byte transparent = 2;
        const byte keep = 1;
        const byte restorePrevious = 3;

        byte[] header = [.. "GIF89a"u8, 1, 0, 1, 0, 0x81, 0, 0];
        byte[] palette = [255, 0, 0, 0, 255, 0, 0, 0, 0, 0, 0, 0];
        byte[] frames =
        [
            .. Frame(red, keep), .. Frame(green, restorePrevious), .. Frame(transparent, keep),
            .. Frame(green, keep), .. Frame(transparent, keep),
        ];
        player.Path = Path.Combine(folder, "flash.gif");
        File.WriteAllBytes(player.Path, [.. header, .. palette, .. frames, 0x3B]);
        player.Prepare();

        Host.Run(0.9);
        Assert.Equal(255, Red);
        Host.Run(0.9);
        Assert.Equal(0, Red);
        Host.Run(0.9);
        Assert.Equal(255, Red);
        Host.Frame(2);
        Assert.Equal(0, Red);

        // A frame of a single pixel, which is shown for a second.
        static byte[] Frame(byte color, byte disposal)
        {
            byte[] control = [0x21, 0xF9, 4, (byte)(disposal << 2 | 1), 100, 0, transparent, 0];
            var pixel = 4 | color << 3 | 5 << 6;   // three codes of 3 bits: clear, the colour, end
            return [.. control, 0x2C, 0, 0, 0, 0, 1, 0, 1, 0, 0, 2, 2, (byte)pixel, (byte)(pixel >> 8), 0];
        }
    }

    [Fact]
    public void Files_that_are_not_videos_never_play()
    {
        player.Path = Path.Combine(folder, "letter.txt");
        File.WriteAllText(player.Path, "Dear player");
        Assert.False(VideoPlayer.CanPlay(player.Path));

        player.Prepare();
        Host.Frames(2);
        Assert.Equal((false, false, 0), (player.IsPrepared, player.IsPlaying, player.Length));
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
