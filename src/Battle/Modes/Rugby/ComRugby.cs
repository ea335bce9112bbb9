namespace Skirmish.Battle;

public enum RugbyState { Default, Holding, Dropping }

/// <summary>A ball that is carried by the player who touches it. It falls down when the carrier dies.</summary>
[ResMeta(typeof(ResMetaRugby))]
[RequireCom(typeof(ComTransform2D), typeof(ComPhysics2D))]
public class ComRugby : ComBase<ResMetaRugby>, IFrameUpdator
{
    private Vector2d _vel;
    private long _dropVel;
    private PoolObjectHandle<Entity> _dropper;

    public RugbyState State { get; private set; }

    private Entity? Carrier => Entity.DirectOwner;

    public void Hold(Entity holder)
    {
        Entity.DirectOwner = holder;
        SetState(RugbyState.Holding);
    }

    /// <summary>Drops the ball. The previous carrier cannot catch it while it falls.</summary>
    public void Drop(Entity? dropper, long height, Vector2d vel)
    {
        Entity.Transform2D.HeightPos = height;
        (_vel, _dropVel, _dropper) = (vel, 0, dropper);
        SetState(RugbyState.Dropping);
    }

    public void SetState(RugbyState state)
    {
        if (state == State)
            return;

        if (State == RugbyState.Dropping)
            StopFalling();
        else if (State == RugbyState.Holding)
            EndHold();

        State = state;
        if (state == RugbyState.Holding)
            StartHold();
    }

    public void UpdateFrame()
    {
        switch (State)
        {
            case RugbyState.Default:
                TryCatch();
                break;
            case RugbyState.Holding when Carrier is { Unit.IsAlive: true } carrier:
                Follow(carrier);
                break;
            case RugbyState.Holding:
                Drop(Carrier, Entity.Transform2D.HeightPos, Vector2d.Zero);
                break;
            case RugbyState.Dropping when !TryCatch():
                Fall();
                break;
        }
    }

    protected override void Warmup(ResMetaRugby meta, uint skinId) => Warmupper.WarmupBuff(meta.BuffId, skinId);

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        State = RugbyState.Default;
        (_vel, _dropVel, _dropper) = (Vector2d.Zero, 0, null);
    }

    protected override void OnUninitialize() => SetState(RugbyState.Default);

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);

    private bool TryCatch()
    {
        foreach (var entity in Entity.Physics2D!.MainCollider.GetContactObjects<Entity>())
        {
            if (entity == _dropper.Value || entity.Unit is not ComPlayerUnit { IsAlive: true })
                continue;

            Hold(entity);
            return true;
        }
        return false;
    }

    private void StartHold()
    {
        if (Carrier is not { } carrier)
            return;

        Follow(carrier);
        if (Meta.BuffId != 0)
            carrier.Buff.AddBuff(Meta.BuffId, Entity.SkinId, Entity, 1, 0);
    }

    private void EndHold()
    {
        Carrier?.Buff.RemoveBuff(Meta.BuffId, Entity);
        Entity.DirectOwner = null;
    }

    private void Follow(Entity carrier)
    {
        var transform = Entity.Transform2D;
        transform.SetPosition(carrier.Transform2D.Pos, TransformType.Move, null);
        transform.Angle = carrier.Transform2D.Angle + FixedMath.Pi;
        transform.HeightPos = carrier.Transform2D.Height;
    }

    private void Fall()
    {
        var transform = Entity.Transform2D;
        var seconds = FrameSynchr.FixedSecondPerFrame();
        _dropVel -= FixedMath.FixMul(FixedMath.FixMul(GameConfig.Instance.Gravity, Meta.GravityRatio), seconds);
        if (_dropVel <= 0 && transform.HeightPos <= 0)
        {
            SetState(RugbyState.Default);
            return;
        }

        transform.HeightPos += FixedMath.FixMul(_dropVel, seconds);
        transform.ChangePosition(_vel.FixMul(seconds), TransformType.Move, _dropper.Value);
    }

    // Moves the ball out of spawn areas, so that no player has to fetch it from the enemy's spawn area.
    private void StopFalling()
    {
        (_vel, _dropVel, _dropper) = (Vector2d.Zero, 0, null);
        Entity.Transform2D.HeightPos = 0;
        Entity.GameContext.Map.ComputeBornPointRepulse(Entity, TransformType.Warp);
    }
}
