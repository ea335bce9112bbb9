namespace Skirmish.Client;

/// <summary>Plays the animation of a sequence's clip, with the speed and the section that its record defines.</summary>
public sealed class CharacterAnimVisual : IVisual
{
    private readonly FcPlayCharacterAnimMeta _meta;
    private readonly FcPlayCharacterAnim _clip;

    public CharacterAnimVisual(FcPlayCharacterAnim clip)
    {
        (_clip, _meta) = (clip, clip.Meta);
        if (Find(_meta.ForcePlay) is { } character && (_meta.Loop || character.Enabled && character.SceneNode.Active))
            Play(character, _meta.St);
    }

    // In seconds.
    private float Duration => _clip.Res.DurationMs / 1000f;

    /// <summary>
    /// Restarts a looping animation that was replaced by one with a higher priority, at the position that corresponds to the progress
    /// of the clip.
    /// </summary>
    public void Changed()
    {
        if (!_meta.Loop || _meta.Priorty <= 0 || Find(create: false) is not { } character
            || character.SpineHelper.MainAnimPriority >= _meta.Priorty)
            return;

        var progress = Duration > 0 ? Math.Clamp(_clip.TimeMs / 1000f / Duration, 0, 1) : 1;
        Play(character, float.Lerp(_meta.St, _meta.Et, progress));
    }

    public void Release()
    {
        if (_meta.StopOnEnd && Find(create: false) is { } character)
            character.SpineHelper.StopAnim(_meta.AnimName, AnimLayer.Main);
    }

    // PerformerObj creates the model if there is none.
    private CharacterPerformer? Find(bool create)
    {
        var performer = _meta.Target.GetEntity(_clip.Sequnece.Param)?.Performer;
        return performer != null && (create || performer.ModelInited) ? performer.PerformerObj as CharacterPerformer : null;
    }

    private void Play(CharacterPerformer character, float from)
    {
        var mode = _meta.Loop ? AnimMode.Loop : _meta.StopOnEnd ? AnimMode.Once : AnimMode.Clamp;
        if (character.SpineHelper.PlayMainAnim(_meta.AnimName, mode, _meta.Mask, 0, _meta.Priorty) is not { } anim)
            return;

        var endTime = anim.EndTime;
        anim.TimeScale = _meta.Ts > 0 ? _meta.Ts : Duration > 0 ? endTime * (_meta.Et - _meta.St) / Duration : 1;
        anim.Time = endTime * from;
        anim.EndTime = endTime * _meta.Et;
    }
}
