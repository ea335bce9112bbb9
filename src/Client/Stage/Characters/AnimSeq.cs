// Unreachable: a single clip can contain several movements in sequence
using System.Collections;

namespace Skirmish.Client;

/// <summary>Plays clips in sequence.</summary>
public sealed class AnimSeq : Component
{
    [Optional] public ClipPlayer? Anim;
    public bool PlayOnAwake = true;

    /// <summary>Seconds before the first clip.</summary>
    public new float Delay;

    public string[] Clips = [];

    /// <summary>Starts from the first clip.</summary>
    public void Play()
    {
        StopRoutines();
        StartRoutine(PlayAll());
    }

    protected override void OnCreate()
    {
        if (!Anim)
            Anim = SceneNode.Get<ClipPlayer>();
    }

    protected override void OnEnable()
    {
        if (Anim && PlayOnAwake)
            Play();
    }

    protected override void OnDisable() => StopRoutines();

    private IEnumerator PlayAll()
    {
        if (!Anim)
            yield break;
        Anim.Stop();
        if (Delay > 0)
            yield return Wait.Seconds(Delay);
        foreach (var clip in Clips)
        {
            Anim.Play(clip);
            yield return Wait.Seconds(Anim.LengthOf(clip));
        }
    }
}
