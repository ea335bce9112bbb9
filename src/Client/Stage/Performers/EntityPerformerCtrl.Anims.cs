namespace Skirmish.Client;

/// <content>What the entity's model is told to play.</content>
public sealed partial class EntityPerformerCtrl
{
    /// <summary>Takes wishes also while there is no model.</summary>
    public EntityPerformerCtrlCache Cache { get; } = new();

    /// <summary>How much faster than usual the model moves.</summary>
    public float AnimSpeed => Cache.Csc && Cache.Csc.GetAnim(AnimLayer.Main) is { } playing ? playing.TimeScale : 1;

    public void PlayAnim(AnimPlayInfo anim) => Cache.PlayAnim(anim);
    public void StopAnim(string name, AnimLayer layer) => Cache.StopAnim(name, layer);
    public void AddAnimOverride(string src, string dest) => Cache.AddAnimOverride(src, dest);
    public void RemoveAnimOverride(string src, string dest) => Cache.RemoveAnimOverride(src, dest);

    public void PlayAttackAnim(int trick, int ms)
    {
        if (Cache.Csc)
            Cache.Csc.PlayAttackAnim(trick, ms / 1000f);
    }
}
