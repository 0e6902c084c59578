/*
 * Checks how particle systems emit, age, stop and copy their particles, and how attractors pull
 * them in. The constructor places one emitter under a canvas and counts its Stopped events. Tests
 * configure the system, emit by hand or by playing it, and advance the host. They then copy the
 * live particles into a shared array, to count them or to look at their position, size and colour.
 */
using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class ParticleTests : HostTest
{
    readonly SceneObject emitter;
    readonly ParticleSystem system;
    /// <summary>
    /// Reused for each copy, so that reading the particles allocates nothing. Its length is the
    /// highest count that the tests can see.
    /// </summary>
    readonly Particle[] particles = new Particle[1000];
    int stopCount;

    public ParticleTests()
    {
        var canvas = SceneObject.Create("canvas");
        canvas.Add<Canvas>();
        emitter = SceneObject.Create("emitter", canvas);
        system = emitter.Add<ParticleSystem>();
        system.Stopped.Add(() => stopCount++);
    }

    /// <summary>
    /// Reading this also refreshes the array, so a test must read it before it looks at single
    /// particles.
    /// </summary>
    int LiveCount => system.CopyTo(particles);

    [Fact]
    public void Reactivating_the_object_does_not_restore_old_particles()
    {
        system.Emit(10);
        Host.Frame();
        emitter.SetActive(false);
        emitter.SetActive(true);
        Assert.False(system.IsPlaying);
        Assert.Equal(0, LiveCount);
    }

    [Fact]
    public void No_more_particles_are_emitted_than_the_maximum()
    {
        system.MaxParticles = 1000;
        system.Emit(900);
        Assert.Equal(900, LiveCount);
        // Only 100 of the 200 still fit below the maximum.
        system.Emit(200);
        Assert.Equal(1000, LiveCount);
    }

    [Fact]
    public void A_manual_emission_plays_until_its_last_particle_dies()
    {
        system.StartLifetime = 0.5f;
        system.Emit(10);
        Assert.True(system.IsPlaying);

        // Checks on both sides of the lifetime of 0.5 seconds: at 0.45 all ten are alive, at 0.55
        // none is. The later run shows that the event is not raised again.
        Host.Run(0.45);
        Assert.Equal(10, LiveCount);
        Assert.Equal(0, stopCount);

        Host.Run(0.1);
        Assert.Equal(0, LiveCount);
        Assert.False(system.IsPlaying);
        Assert.Equal(1, stopCount);

        Host.Run(0.2);
        Assert.Equal(1, stopCount);
    }

    [Fact]
    public void Updating_particles_allocates_nothing()
    {
        system.MaxParticles = 1000;
        system.InWorld = true;
        system.Rate = 60;
        system.Loop = true;
        system.Play();
        system.Emit(900);
        // Lets the system settle before the measurement, so that one-time allocations are not
        // counted.
        Host.Frames(2);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++)
        {
            ParticleUpdater.Step();
            system.CopyTo(particles);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Rate_and_bursts_add_up_each_time()
    {
        system.StartLifetime = 100;
        system.Rate = 20;
        // The first burst emits at 0.1, 0.3 and 0.5 seconds. The last one is due exactly at the
        // end of the duration and must still count.
        system.Bursts =
        [
            new() { At = 0.1f, Count = 5, Cycles = 3, Interval = 0.2f },
            new() { Count = 2 },
            new() { At = system.Duration, Count = 3 },
        ];
        // 20 from the rate, 15 from the repeated burst, 2 at the start and 3 at the end make 40.
        // The long lifetime keeps them all alive, so the live count equals the number emitted.
        const int emitted = 20 + 3 * 5 + 2 + 3;

        system.Play();
        Host.Run(1.5);
        Assert.Equal(emitted, LiveCount);

        // The second run adds the same 40 again, so the rate and the bursts must start afresh with
        // each call.
        system.Play();
        Host.Run(1.5);
        Assert.Equal(2 * emitted, LiveCount);
    }

    [Fact]
    public void A_copy_has_its_own_bursts()
    {
        system.StartLifetime = 100;
        system.Rate = 20;
        system.Bursts = [new() { Count = 5, Cycles = 3, Interval = 0.2f }];
        var copy = system.Instantiate(emitter.Parent);
        // Changes the copy only. A shared burst would also turn the original's 3 cycles into 1.
        copy.Bursts[0].Cycles = 1;
        Assert.Equal(3, system.Bursts[0].Cycles);

        copy.Play();
        Host.Run(1.5);
        Assert.Equal(20 + 5, copy.CopyTo(particles));
    }

    [Fact]
    public void Playing_includes_child_systems()
    {
        var child = SceneObject.Create("child", emitter).Add<ParticleSystem>();
        child.Rate = 60;
        system.Play();
        // The child is never started itself: its 60 * 0.5 = 30 particles come from playing the
        // parent.
        Host.Run(0.5);
        Assert.Equal(30, child.CopyTo(particles));
    }

    [Fact]
    public void Stopping_lets_live_particles_finish()
    {
        system.Loop = true;
        system.Rate = 60;
        system.Play();
        Host.Run(0.5);

        system.Stop();
        // The count stays at the 30 emitted in the first half second, so stopping ends emission at
        // once but removes no particle. Playing ends when the last one has died, despite the loop.
        Host.Run(0.2);
        Assert.Equal(30, LiveCount);

        Host.Run(1);
        Assert.False(system.IsPlaying);
    }

    [Fact]
    public void A_looping_system_plays_again_when_its_emission_is_turned_back_on()
    {
        system.Loop = true;
        system.Rate = 60;
        system.Play();
        Host.Run(0.5);

        system.Emitting = false;
        Host.Run(0.2);
        Assert.Equal(30, LiveCount);
        Host.Run(1);
        Assert.False(system.IsPlaying);

        // No new call of Play is needed, although the system had stopped playing in the meantime.
        system.Emitting = true;
        Host.Run(0.1);
        Assert.True(system.IsPlaying);
    }

    [Fact]
    public void Size_colour_and_position_depend_on_the_age_of_a_particle()
    {
        system.StartLifetime = 1;
        system.StartSize = 10;
        system.StartSpeed = 100;
        system.Angle = 0;
        system.Spread = 0;
        system.StartColor = new(1, 0.5f, 0, 0.5f);
        // The size factor rises evenly from 0 to 2 and alpha falls evenly from 1 to 0. At half the
        // lifetime they are 1 and 0.5, which gives size 10 and alpha 0.5 * 0.5 = 0.25.
        system.SizeOverLife = new(new(0, 0, Out: 2), new(1, 2, In: 2));
        system.AlphaOverLife = new(new(0, 1, Out: -1), new(1, 0, In: -1));
        system.PlaybackSpeed = 2;

        system.Emit(1);
        // 0.25 seconds at double speed make an age of 0.5, so the particle has travelled 100 * 0.5
        // = 50 along the x axis.
        Host.Run(0.25);   // half of the lifetime at this speed
        Assert.Equal(1, LiveCount);
        Assert.Equal(0, Vector3.Distance(new(50, 0, 0), particles[0].Position), 2);
        Assert.Equal(10, particles[0].Size.X, 2);
        Assert.InRange(particles[0].Color.Alpha, 63, 65);   // half of the initial 0.5, which is 64 of 255
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, -300)]
    public void Particles_move_with_the_system_unless_simulated_in_world_space(bool inWorld, float x)
    {
        system.InWorld = inWorld;
        system.Emit(1);
        // Positions are reported relative to the system. A particle fixed in the world therefore
        // falls back by 300 when the emitter moves, while a local one stays at 0.
        emitter.Rectangle.AnchoredPosition += new Vector2(300, 0);
        Assert.Equal(1, LiveCount);
        Assert.Equal(x, particles[0].Position.X, 1);

        // The position is passed in world space and must come back as the same local point in both
        // modes.
        system.Emit(1, emitter.Rectangle.ToWorld(new(20, 30, 0)));
        Assert.Equal(2, LiveCount);
        Assert.Equal(0, Vector3.Distance(new(20, 30, 0), particles[1].Position), 2);
    }

    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(true, 0, 0)]
    [InlineData(true, 400, 200)]
    public void All_attracted_particles_arrive_around_the_end_of_their_lifetime(bool inWorld, float speed, float box)
    {
        var target = SceneObject.Create("target", emitter.Parent).Rectangle;
        target.AnchoredPosition = new(0, 600);

        var arrived = 0;
        var attractor = SceneObject.Create("attractor", emitter).Add<ParticleAttractor>();
        attractor.Emitter = system;
        attractor.Target = target;
        attractor.MaxSpeed = 5;
        attractor.Arrived.Add(() => arrived++);

        system.InWorld = inWorld;
        system.StartSpeed = speed;
        system.Box = new(box, box);
        var distance = Vector3.Distance(target.WorldPosition, emitter.Rectangle.WorldPosition);
        // At its highest speed a particle needs exactly this long to reach the target. None may
        // have arrived after half of it, and all ten must have after one and a half.
        system.StartLifetime = distance / attractor.MaxSpeed;

        system.Emit(10);
        Host.Run(system.StartLifetime / 2);
        Assert.Equal(0, arrived);
        Host.Run(system.StartLifetime);
        Assert.Equal(10, arrived);
        Assert.Equal(1, stopCount);
    }

    [Fact]
    public void An_inactive_attractor_has_no_effect()
    {
        var attractor = SceneObject.Create("attractor", emitter.Parent).Add<ParticleAttractor>();
        attractor.Emitter = system;
        attractor.MaxSpeed = 100;
        attractor.Object.SetActive(false);

        system.Emit(1);
        Host.Frames(5);
        Assert.Equal(1, LiveCount);

        // The particle outlives five frames while the attractor is inactive, and is taken within a
        // single frame once it is active.
        attractor.Object.SetActive(true);
        Host.Frame();
        Assert.Equal(0, LiveCount);
    }

    [Fact]
    public void The_Stopped_event_may_destroy_the_system()
    {
        system.StartLifetime = 0.05f;
        // The system is destroyed while it is raising its own event. The empty log shows that the
        // rest of its update copes with that.
        system.Stopped.Wire(emitter, static e => e.Destroy());
        system.Emit(3);
        Host.Run(0.1);
        Assert.False(emitter.Alive());
        Assert.Empty(Logged);
    }
}
