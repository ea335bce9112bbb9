namespace Skirmish.Client;

/// <summary>What whoever charges ahead leaves behind.</summary>
public sealed class ChargeVisual(SkillDash skill) : AttachedVisual(skill.Entity, skill.Meta.BackRes, skill.SkinId)
{
    protected override bool IsShown => skill.IsCharging;

    public override void UpdatePresentation()
    {
        var dir = skill.CurrentDir.ToVector2();
        Node!.LocalAngle = float.RadiansToDegrees(MathF.Atan2(dir.Y, dir.X));
    }
}
