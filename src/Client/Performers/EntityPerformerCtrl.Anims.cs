namespace Skirmish.Client;

/// <content>What the entity's model is told to play.</content>
public sealed partial class EntityPerformerCtrl
{
    public void PlayAnim(AnimPlayInfo anim) { }
    public void StopAnim(string name, AnimLayer layer) { }
    public void PlayAttackAnim(int trick, int ms) { }
    public void AddAnimOverride(string src, string dest) { }
    public void RemoveAnimOverride(string src, string dest) { }
}
