namespace Skirmish.Engine.Tests;

public class ParticleTests : SceneTest
{
    [Fact]
    public void A_burst_comes_at_once_lives_its_time_and_is_no_more()
    {
        var system = Add(s => (s.Burst, s.Rate, s.Looping, s.Duration, s.StartLifetime) = (12, 0, false, 0.2f, 0.5f));
        Assert.Equal((12, true), (system.Count, system.IsPlaying));

        Frames(10);
        Assert.Equal((12, false), (system.Count, system.IsPlaying));
        Frames(10);
        Assert.Equal(0, system.Count);

        system.Play();
        Assert.Equal(12, system.Count);
    }

    [Fact]
    public void The_rate_holds_whatever_the_frames_are()
    {
        var system = Add(s => (s.Rate, s.StartLifetime) = (45, 100));
        Frames(60);
        Assert.InRange(system.Count, 89, 90);
    }

    [Fact]
    public void Stop_and_play_begins_from_nothing_unless_those_that_fly_may_end()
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
    public void In_the_world_particles_stay_when_their_emitter_moves()
    {
        var system = Add(s => (s.InWorld, s.Burst, s.Rate, s.StartSpeed, s.StartLifetime) = (true, 1, 0, 0, 100));
        system.SceneNode.LocalPosition = new(50, 0, 0);
        Frames(1);
        Assert.Equal(0, system.Bounds.Center.X);
    }

    private static ParticleSystem Add(Action<ParticleSystem> set)
    {
        var node = new SceneNode("Particles");
        node.SetActive(false);
        var system = node.Add<ParticleSystem>();
        set(system);
        node.SetActive(true);
        return system;
    }
}
