/*
 * Wanders without a target: each frame turns the heading by a random amount and then takes one
 * step along it. SetHeading keeps _angle and _dir in agreement, so change the heading only through
 * it. The speed attribute exists from OnInitialize to OnUninitialize.
 */
namespace Skirmish.Battle;

/// <summary>Moves its entity at a constant speed, and turns it randomly.</summary>
[ResMeta(typeof(ResMetaRandomMove))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComRandomMove : ComMovable<ResMetaRandomMove>
{
    private BaseAttr _speedAttr = null!;
    private long _angle;
    private Vector2d _dir;

    public override bool IsMoving => CanMove;

    /// <summary>Uses the speed of the record, so slowing effects are ignored.</summary>
    public override Vector2d Velocity => _dir.FixMul(Meta.Speed);

    public override void UpdateFrame()
    {
        if (!CanMove)
            return;

        // Without a positive RotSpeed the entity keeps its first random heading, and no random
        // number is drawn.
        if (Meta.RotSpeed > 0)
        {
            var maxTurn = PerFrame(Meta.RotSpeed);
            // The + 1 lets an exclusive upper bound include maxTurn: with 5, the turn is between
            // -5 and 5, with no drift to one side.
            SetHeading(_angle + Entity.GameContext.Random.NextLong(-maxTurn, maxTurn + 1));
        }

        // Reads the attribute, so a changed MoveSpeed alters the real step although Velocity does
        // not show it.
        Entity.Transform2D.ChangePosition(_dir.FixMul(PerFrame(_speedAttr.Value)), TransformType.Move, null);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        SetHeading(Entity.GameContext.Random.NextLong(FixedMath.TwoPi));
        _speedAttr = Entity.Attr.InitAttrAttr(AttrType.MoveSpeed, Meta.Speed);
    }

    protected override void OnUninitialize()
    {
        _speedAttr = null!;
        base.OnUninitialize();
    }

    private void SetHeading(long angle)
    {
        // Wraps the angle into one turn so that it cannot grow without limit: slightly below zero
        // becomes slightly below TwoPi.
        _angle = FixedMath.Repeat(angle, FixedMath.TwoPi, 0);
        _dir = Vector2d.CreateRotation(_angle);
    }
}
