/*
 * Moves the owner each frame by one step towards each source in the buff's linked list, unless it
 * cannot move or its main collider is static.
 */
namespace Skirmish.Battle;

/// <summary>Pulls the owner towards every source of the buff.</summary>
[ResMeta(typeof(BaAttractionMeta))]
public sealed class BaAttraction : BuffAction<BaAttractionMeta>
{
    public override void UpdateFrame()
    {
        if (!Owner.Abnormity.CheckCanMove() || Owner.Physics2D is { MainCollider.IsStatic: true })
            return;

        // Distance for one frame: at the default speed of 1.0, a frame of 0.05 s gives a step of
        // 0.05.
        var step = FixedMath.FixMul(Buff.FrameSynchr.FixedSecondPerFrame(), Meta.Speed);
        for (var source = Buff.SourceList; source != null; source = source.Next)
        {
            if (source.Entity.Value is { } entity)
                Attract(entity.Transform2D.Pos, step);
        }
    }

    private void Attract(Vector2d pos, long step)
    {
        var offset = pos - Owner.Transform2D.Pos;
        // Comparing squares avoids a root. An owner within one step is put onto the source, so it
        // cannot overshoot.
        var isFar = offset.SqrMagnitude() > FixedMath.FixSquare(step);
        if (isFar)
            Owner.Transform2D.ChangePosition(offset.Normalized.FixMul(step), TransformType.Effect, null);
        else
            Owner.Transform2D.SetPosition(pos, TransformType.Effect, null);
    }
}

public class BaAttractionMeta
{
    public long Speed = 1_000_000;
}
