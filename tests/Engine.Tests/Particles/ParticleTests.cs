using System.Numerics;

namespace Zorvane.Engine.Tests;

public sealed class ParticleTests : HostTest
{
    readonly SceneObject emitter;
    readonly ParticleSystem system;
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

    int LiveCount => system.CopyTo(particles);

    [Fact]
    public void Reactivating_the_object_does_not_restore_old_particles()
    {
        system.Emit(10);
        Host.Frame();
        emitter.SetActive(false);
        emitter.SetActive(true);
        Assert.Equal((false, 0), (system.IsPlaying, LiveCount));
    }

    [Fact]
    public void A_manual_emission_plays_until_its_last_particle_dies()
    {
        system.MaxParticles = 1000;
        system.StartLifetime = 0.5f;

        system.Emit(900);
        Assert.Equal((true, 900), (system.IsPlaying, LiveCount));
        system.Emit(200);
        Assert.Equal(1000, LiveCount);

        Host.Run(0.45);
        Assert.Equal((1000, 0), (LiveCount, stopCount));
        Host.Run(0.1);
        Assert.Equal((false, 0, 1), (system.IsPlaying, LiveCount, stopCount));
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
    public void Rate_and_bursts_add_up_each_time_and_copies_have_their_own_bursts()
    {
        system.StartLifetime = 100;
        system.Rate = 20;
        system.Bursts =
        [
            new() { At = 0.1f, Count = 5, Cycles = 3, Interval = 0.2f },
            new() { Count = 2 },
            new() { At = system.Duration, Count = 3 },
        ];
        var copy = system.Instantiate(emitter.Parent);
        copy.Bursts[0].Cycles = 1;

        system.Play();
        copy.Play();
        Host.Run(1.5);
        Assert.Equal((20 + 15 + 2 + 3, 20 + 5 + 2 + 3), (LiveCount, copy.CopyTo(particles)));
        Assert.Equal(3, system.Bursts[0].Cycles);

        system.Play();
        Host.Run(1.5);
        Assert.Equal(2 * (20 + 15 + 2 + 3), LiveCount);
    }

    [Fact]
    public void Playing_includes_child_systems_and_stopping_lets_live_particles_finish()
    {
        var below = SceneObject.Create("below", emitter).Add<ParticleSystem>();
        foreach (var s in (ParticleSystem[])[system, below])
        {
            s.Loop = true;
            s.Rate = 60;
        }

        system.Play();
        Host.Run(0.5);
        Assert.Equal((30, 30), (LiveCount, below.CopyTo(particles)));

        system.Stop();
        below.Emitting = false;
        Host.Run(0.2);
        Assert.Equal((30, 30), (LiveCount, below.CopyTo(particles)));

        Host.Run(1);
        Assert.Equal((false, false), (system.IsPlaying, below.IsPlaying));

        below.Emitting = true;
        Host.Run(0.1);
        Assert.True(below.IsPlaying);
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
        system.SizeOverLife = new(new(0, 0, Out: 2), new(1, 2, In: 2));
        system.AlphaOverLife = new(new(0, 1, Out: -1), new(1, 0, In: -1));
        system.PlaybackSpeed = 2;

        system.Emit(1);
        Host.Run(0.25);
        Assert.Equal(1, LiveCount);
        Assert.Equal(0, Vector3.Distance(new(50, 0, 0), particles[0].Position), 2);
        Assert.Equal(10, particles[0].Size.X, 2);
        Assert.InRange(particles[0].Color.Alpha, 63, 65);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, -300)]
    public void Particles_move_with_the_system_unless_simulated_in_world_space(bool inWorld, float x)
    {
        system.InWorld = inWorld;
        system.Emit(1);
        emitter.Rectangle.AnchoredPosition += new Vector2(300, 0);
        Assert.Equal(1, LiveCount);
        Assert.Equal(x, particles[0].Position.X, 1);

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
        system.StartLifetime = distance / attractor.MaxSpeed;

        system.Emit(10);
        Host.Run(system.StartLifetime / 2);
        Assert.Equal(0, arrived);
        Host.Run(system.StartLifetime);
        Assert.Equal((10, 1), (arrived, stopCount));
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

        attractor.Object.SetActive(true);
        Host.Frame();
        Assert.Equal(0, LiveCount);
    }

    [Fact]
    public void The_Stopped_event_may_destroy_the_system()
    {
        system.StartLifetime = 0.05f;
        system.Stopped.Wire(emitter, static e => e.Destroy());
        system.Emit(3);
        Host.Run(0.1);
        Assert.False(emitter.Alive());
        Assert.Empty(Logged);
    }
}
