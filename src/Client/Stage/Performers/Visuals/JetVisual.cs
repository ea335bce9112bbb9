namespace Skirmish.Client;

/// <summary>The jet of a weapon, as long as it reaches and where it points.</summary>
public sealed class JetVisual(WeaponEmit weapon) : AttachedVisual(weapon.Entity, weapon.Meta.WeaponEffect, weapon.Entity.SkinId)
{
    protected override bool IsShown => weapon.IsAttacking;

    public override void UpdatePresentation()
    {
        var dir = weapon.CurAtkDir.ToVector2();
        Node!.LocalAngle = float.RadiansToDegrees(MathF.Atan2(dir.Y, dir.X));
        Node.LocalPosition = new(dir * FixedMath.FixToFloat(weapon.Meta.EmitOffset) + new Vector2(0, FixedMath.FixToFloat(weapon.CastHeight)), 0);
        if (Node.Get<WeaponEmitPerformer>() is { } jet)
            jet.SetLength(FixedMath.FixToFloat(weapon.CurrentEmitDistance - weapon.Meta.EmitOffset));
    }
}
