namespace Skirmish.Engine;

/// <summary>
/// Plays the clips of its node depending on named parameters. Setting the boolean with a clip's name plays the clip forward, and
/// resetting it plays the clip backward. A trigger plays the clip from its start.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, bool> _switches = [];

    public float Speed { get; set; } = 1;

    public List<Clip> Clips => Player.Clips;

    private ClipPlayer Player => SceneNode.GetOrAdd<ClipPlayer>();

    public bool GetBool(string name) => _switches.GetValueOrDefault(name);

    public void SetBool(string name, bool on)
    {
        if (GetBool(name) == on)
            return;
        _switches[name] = on;
        Play(name, on ? Speed : -Speed);
    }

    public void SetTrigger(string name)
    {
        Player.Stop();
        Play(name, Speed);
    }

    /// <summary>Resets all booleans, and plays the default clip from its start.</summary>
    public void Restart()
    {
        _switches.Clear();
        Player.Stop();
        Play(Player.DefaultClip, Speed);
    }

    private void Play(string? name, float speed)
    {
        Player[name]?.Speed = speed;
        Player.Play(name);
    }
}
