namespace Skirmish.Client;

public sealed class GcRandomCreateEntity : GuideAction<GcRandomCreateEntityMeta>
{
    protected override void Act()
    {
        var half = Meta.AreaSize / 2;
        for (var i = 0; i < Meta.Cnt && half.x + half.y > 0 && GameStuff.GameContext is { } battle; i++)
        {
            var offset = battle.Random.NextPosOnRectEdge(half, half.x, half.y);
            GcCreateEntity.Create(Meta, Meta.Pos + offset, Meta.FaceToCenter ? -offset.ToAngle() : Meta.Angle);
        }
    }
}
