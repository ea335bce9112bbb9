namespace Skirmish.Client;

/// <content>Plays the animations of the entity's model.</content>
public sealed partial class EntityPerformerCtrl
{
    /// <summary>Stores requests while there is no model.</summary>
    public EntityPerformerCtrlCache Cache { get; } = new();

    /// <summary>The speed of the main animation, relative to its normal speed.</summary>
    public float AnimSpeed => Cache.Csc && Cache.Csc.GetAnim(AnimLayer.Main) is { } playing ? playing.TimeScale : 1;

    public void PlayAnim(AnimPlayInfo anim)
    {
        // Models without a skeleton can have a clip with the name of the animation.
        if (ModelInited && !Cache.Csc && ModelObj && ModelObj.Get<ClipPlayer>() is { } clips && clips[anim.Name] != null)
            clips.Replay(anim.Name);
        else
            Cache.PlayAnim(anim);
    }

    public void StopAnim(string name, AnimLayer layer) => Cache.StopAnim(name, layer);
    public void AddAnimOverride(string src, string dest) => Cache.AddAnimOverride(src, dest);
    public void RemoveAnimOverride(string src, string dest) => Cache.RemoveAnimOverride(src, dest);

    public void PlayAttackAnim(int attack, int ms)
    {
        if (Cache.Csc)
            Cache.Csc.PlayAttackAnim(attack, ms / 1000f);
    }
}
