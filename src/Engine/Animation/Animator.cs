namespace Skirmish.Engine;

/// <summary>
/// Plays the clips of its node by what is the case: a switch with a clip's name runs it forward when it is turned on and back
/// when it is turned off, a trigger runs it once.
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

    /// <summary>All switches off, and the default clip from its beginning.</summary>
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
