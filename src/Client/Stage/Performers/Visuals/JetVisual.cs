namespace Skirmish.Client;

/// <summary>The jet of a weapon, with its current length and direction. For the local player it follows the input immediately.</summary>
public sealed class JetVisual(WeaponEmit weapon) : AttachedVisual(weapon.Entity, weapon.Meta.WeaponEffect, weapon.Entity.SkinId)
{
    // Fraction of the remaining difference that is corrected per rendered frame.
    private const float TurnStep = 0.5f;
    private const float LengthStep = 0.3f;

    // Keeps the jet visible if there is an obstacle directly in front of the weapon.
    private const float MinLength = 1;

    private Vector2 _dir;
    private float _length;

    protected override bool IsShown => weapon.IsAttacking;

    protected override void OnShow() => (_dir, _length) = (Aim, 0);

    public override void UpdatePresentation()
    {
        _dir = Vector2.Lerp(_dir, Aim, TurnStep);
        var length = FixedMath.FixToFloat(weapon.CurrentEmitDistance - weapon.Meta.EmitOffset);
        _length = float.Lerp(_length, Math.Max(MinLength, length), LengthStep);
        Node!.LocalAngle = _dir.Angle();
        var start = _dir.Normalized() * FixedMath.FixToFloat(weapon.Meta.EmitOffset);
        Node.LocalPosition = new(start + new Vector2(0, FixedMath.FixToFloat(weapon.CastHeight)), 0);
        if (Node.Get<WeaponEmitPerformer>() is { } jet)
            jet.SetLength(_length);
        else
            Node.LocalScale = new(_length, 1, 1);
    }

    private Vector2 Aim
    {
        get
        {
            var axis = Owner == GameStuff.HostEntity ? GameStuff.WeaponAxis : Vector2.Zero;
            if (axis == Vector2.Zero)
                return weapon.CurAtkDir.ToVector2();
            var direction = weapon.FindAimedTarget(new(axis)) is { } target
                ? (target.GetCurrentDisplayPos() - Owner.GetCurrentDisplayPos()).AsVector2()
                : axis;
            return direction.Normalized();
        }
    }
}
