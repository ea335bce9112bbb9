namespace Skirmish.Battle;

/// <summary>A flag that follows its owner and gives it a buff.</summary>
[ResMeta(typeof(ResMetaFlag))]
[RequireCom(typeof(ComTransform2D), typeof(ComPhysics2D))]
public class ComFlag : ComBase<ResMetaFlag>, IFrameUpdator
{
    public void ChangeOwner(Entity? owner)
    {
        if (owner == Entity.DirectOwner)
            return;

        Entity.DirectOwner?.Buff.RemoveBuff(Meta.BuffId, Entity);
        Entity.DirectOwner = owner;
        if (owner == null)
            Entity.GameContext.Map.ComputeBornPointRepulse(Entity, TransformType.Warp);
        else if (Meta.BuffId != 0)
            owner.Buff.AddBuff(Meta.BuffId, Entity.SkinId, Entity, 1, 0);
    }

    public void UpdateFrame()
    {
        var transform = Entity.Transform2D;
        if (Entity.DirectOwner is not { } owner)
        {
            transform.HeightPos = 0;
            return;
        }

        transform.SetPosition(owner.Transform2D.Pos, TransformType.Move, null);
        transform.Angle = owner.Transform2D.Angle + FixedMath.Pi;
        transform.HeightPos = owner.Transform2D.Height;
    }

    protected override void Warmup(ResMetaFlag meta, uint skinId) => Warmupper.WarmupBuff(meta.BuffId, skinId);

    protected override void OnUninitialize() => ChangeOwner(null);
    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);
}
