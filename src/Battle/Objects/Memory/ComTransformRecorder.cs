namespace Skirmish.Battle;

/// <summary>Records the position and rotation.</summary>
[ResMeta(typeof(ResTransformRecorder))]
public sealed class ComTransformRecorder : ComRecorder<ResTransformRecorder>
{
    protected override int RecordLen => 3;

    protected override void Record(Entity entity, Span<long> record) =>
        (record[0], record[1], record[2]) = (entity.Transform2D.Pos.x, entity.Transform2D.Pos.y, entity.Transform2D.Angle);

    protected override void Restore(Entity entity, ReadOnlySpan<long> record)
    {
        entity.Transform2D.SetPosition(new Vector2d(record[0], record[1]), TransformType.Warp, Entity);
        entity.Transform2D.SetAngle(record[2], Entity);
    }
}

public class ResTransformRecorder : ResRecorder;
