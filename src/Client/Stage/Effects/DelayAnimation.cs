namespace Skirmish.Client;

/// <summary>Plays the node's clip with a delay after the node was enabled.</summary>
public sealed class DelayAnimation : Component
{
    /// <summary>In seconds.</summary>
    public new float Delay;

    private ClipPlayer? _anim;

    protected override void OnCreate() => _anim = SceneNode.Get<ClipPlayer>();

    protected override void OnEnable()
    {
        if (_anim)
            _anim.Stop();
        CancelDelay(PlayAnim);
        base.Delay(PlayAnim, Delay);
    }

    private void PlayAnim()
    {
        if (_anim)
            _anim.Replay();
    }
}
