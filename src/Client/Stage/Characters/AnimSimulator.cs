/*
 * Drives clips, particles and skeletons from the real-time clock instead of game time. Restart
 * collects the components that exist at that moment, DoUpdate must then be called repeatedly to
 * advance them, and Stop, which also runs on destruction, returns them to their start.
 */
namespace Skirmish.Client;

/// <summary>Plays all animations of a scene in real time, to preview them while the game is paused.</summary>
public sealed class AnimSimulator : Component
{
    private ClipPlayer[] _anims = [];
    private ParticleSystem[] _pss = [];
    private SkeletonAnimation[] _spines = [];
    private double _startTime;
    private double _lastTime;
    private bool _started;

    /// <summary>Collects all animations in the scene and starts them.</summary>
    public void Restart()
    {
        _anims = All<ClipPlayer>();
        _pss = All<ParticleSystem>();
        _spines = All<SkeletonAnimation>();
        _started = true;
        _startTime = _lastTime = Clock.RealTime;

        ShowClips(0);
        foreach (var particles in _pss.Where(IsShown))
            particles.Simulate(0);
        foreach (var spine in _spines.Where(IsShown))
            spine.Reset();
    }

    /// <summary>Updates all animations to the current time.</summary>
    public void DoUpdate()
    {
        if (!_started)
            return;
        var now = Clock.RealTime;
        var time = (float)(now - _startTime);
        ShowClips(time);
        // Particles advance by the time since the last update, while clips and skeletons are set
        // to the total time: after updates at 0.5 and 0.7 seconds, particles simulate 0.2 but
        // clips show 0.7. Children are excluded because the list already contains them, and they
        // would advance twice.
        foreach (var particles in _pss.Where(IsShown))
            particles.Simulate((float)(now - _lastTime), withChildren: false, restart: false);
        foreach (var spine in _spines.Where(IsShown))
        {
            if (spine.state?.Current(0) is not { } entry)
                continue;
            // The time is set directly, so the update by 0 only applies the pose.
            entry.Time = time;
            spine.Update(0);
            spine.UpdateMesh();
        }
        _lastTime = now;
    }

    /// <summary>Resets all animations to their start.</summary>
    public void Stop()
    {
        if (!_started)
            return;
        _started = false;
        foreach (var anim in _anims.Where(Exists))
            anim.Rewind();
        foreach (var particles in _pss.Where(Exists))
            particles.Stop();
        foreach (var spine in _spines.Where(Exists))
            spine.Reset();
    }

    protected override void OnDestroy() => Stop();

    private static T[] All<T>() where T : Component =>
        [.. SceneNode.Roots.SelectMany(root => root.GetAllBelow<T>(inactive: true))];

    /// <summary>
    /// Components collected by Restart may have been destroyed since, so each pass over the lists
    /// filters them first.
    /// </summary>
    private static bool Exists(Component component) => component;

    private static bool IsShown(Component component) => component && component.Enabled && component.SceneNode.Active;

    private void ShowClips(float time)
    {
        foreach (var anim in _anims.Where(IsShown))
        {
            if (anim[anim.DefaultClip] is not { } state)
                continue;
            state.Enabled = true;
            state.Weight = 1;
            state.Time = time;
            anim.Sample();
        }
    }
}
