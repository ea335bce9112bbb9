namespace Skirmish.Client;

/// <summary>Tells that somebody would come back from death.</summary>
public sealed class ReviveVisual(SkillRevive skill) : AttachedVisual(skill.Entity, skill.Meta.ValidEffect, skill.SkinId)
{
    protected override SceneNode? Parent => Owner.Performer?.ScaleNode;
    protected override bool IsShown => true;

    public override void UpdatePresentation() =>
        Node!.LocalPosition = new(0, FixedMath.FixToFloat(Owner.Transform2D.LocalHeight) / 2, 0);
}
