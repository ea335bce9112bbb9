namespace Skirmish.Client;

/// <summary>The circle in which an aura works.</summary>
public sealed class AurasVisual(SkillAuras skill) : AttachedVisual(skill.Entity, skill.Meta.AurasEffect, skill.SkinId)
{
    protected override bool IsShown => skill.State == SkillState.Using;

    public override void UpdatePresentation() => Node!.LocalScale = new(2 * FixedMath.FixToFloat(skill.Meta.Radius));
}
