namespace Skirmish.Client;

/// <summary>Whoever carries the buff is frozen in their movement.</summary>
public sealed class BuffEffectPauseAnim : BuffEffect
{
    // The model may be another one when the buff ends.
    private CharacterPerformer? _paused;

    public override void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        base.Initialize(performer, buff);
        _paused = performer.PerformerObj as CharacterPerformer;
        if (_paused)
            _paused.PauseAnim();
    }

    public override void Uninitialize()
    {
        if (_paused && _paused == Performer!.PerformerObj)
            _paused.ResumeAnim();
        _paused = null;
        base.Uninitialize();
    }

    public override void UpdatePresentation() { }
}
