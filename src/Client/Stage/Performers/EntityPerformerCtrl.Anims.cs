namespace Skirmish.Client;

/// <content>What the entity's model is told to play.</content>
public sealed partial class EntityPerformerCtrl
{
    /// <summary>Takes wishes also while there is no model.</summary>
    public EntityPerformerCtrlCache Cache { get; } = new();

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
