namespace Skirmish.Client;

public sealed class GcRandomCreateEntity : GuideAction<GcRandomCreateEntityMeta>
{
    protected override void Act()
    {
        var halfSize = Meta.AreaSize / 2;
        for (var i = 0; i < Meta.Cnt && halfSize.x + halfSize.y > 0 && GameStuff.GameContext is { } battle; i++)
        {
            var offset = battle.Random.NextPosOnRectEdge(halfSize, halfSize.x, halfSize.y);
            // Despite its name, FaceToCenter only mirrors the direction vertically: an entity on the right still faces right.
            GcCreateEntity.Create(Meta, Meta.Pos + offset, Meta.FaceToCenter ? -offset.ToAngle() : Meta.Angle);
        }
    }
}
