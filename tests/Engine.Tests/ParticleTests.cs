/*
 * Checks how many particles a system holds after a number of frames, where 30 frames make a
 * second. Each test gets its system from the Add helper, which configures it before it starts.
 */
namespace Skirmish.Engine.Tests;

public class ParticleTests : SceneTest
{
    [Fact]
    public void A_burst_emits_its_particles_at_once_for_their_lifetime()
    {
        var system = Add(s => (s.Burst, s.Rate, s.Looping, s.Duration, s.StartLifetime) = (12, 0, false, 0.2f, 0.5f));
        Assert.Equal((12, true), (system.Count, system.IsPlaying));

        // Ten frames are 0.33 seconds, past the duration of 0.2 but within the lifetime of 0.5.
        // Ten more exceed the lifetime.
        Frames(10);
        Assert.Equal((12, false), (system.Count, system.IsPlaying));
        Frames(10);
        Assert.Equal(0, system.Count);

        system.Play();
        Assert.Equal(12, system.Count);
    }

    [Fact]
    public void The_emission_rate_does_not_depend_on_the_frame_rate()
    {
        var system = Add(s => (s.Rate, s.StartLifetime) = (45, 100));
        Frames(60);
        // Two seconds at 45 per second make 90; rounding may hold back the last one.
        Assert.InRange(system.Count, 89, 90);
    }

    [Fact]
    public void Restarting_removes_existing_particles_unless_they_may_finish()
    {
        var system = Add(s => (s.Rate, s.StartLifetime) = (100, 100));
        Frames(30);
        system.Stop(letEnd: true);
        Assert.NotEqual(0, system.Count);
        system.Stop();
        system.Play();
        Assert.Equal(0, system.Count);
    }

    [Fact]
    public void Particles_in_world_space_do_not_move_with_their_emitter()
    {
        var system = Add(s => (s.InWorld, s.Burst, s.Rate, s.StartSpeed, s.StartLifetime) = (true, 1, 0, 0, 100));
        system.SceneNode.LocalPosition = new(50, 0, 0);
        Frames(1);
        Assert.Equal(0, system.Bounds.Center.X);
    }

    private static ParticleSystem Add(Action<ParticleSystem> set)
    {
        // The node stays inactive until the settings are made, because activation starts the
        // system and emits the burst at once.
        var node = new SceneNode("Particles");
        node.SetActive(false);
        var system = node.Add<ParticleSystem>();
        set(system);
        node.SetActive(true);
        return system;
    }
}
