namespace Skirmish.Battle;

/// <summary>
/// Places batteries, which are units that the caster can move. If one is in reach, pressing the button picks it up instead, and releasing
/// the button puts it down.
/// </summary>
[ResMeta(typeof(SkillBatteryCtrlMeta))]
public sealed class SkillBatteryCtrl : SkillCreateEntityFront
{
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onPosChange;
    private readonly Func<Entity, int, int> _isBattery;

    /// <summary>The battery that is in reach or held.</summary>
    private PoolObjectHandle<Entity> _batteryEnt;

    // In contrast to the handle, stays true if the battery is destroyed.
    private bool _hadBattery;

    // True until the button is released, even if the battery was lost.
    private bool _isHolding;
    private bool _isDragging;

    public SkillBatteryCtrl()
    {
        _onPosChange = OnPosChange;
        _isBattery = CheckEntityIsBattery;
    }

    public override CtrlFlag CtrlFlag => CtrlFlag.Press | CtrlFlag.Release | CtrlFlag.Cancel;

    // While the button is held, its release must be sent even if the battery was lost.
    public override CastType CurrentInputType => _batteryEnt.HasValue || _isHolding ? CastType.Self : base.CurrentInputType;
    public override string CurrentName => _batteryEnt.HasValue && DragName is { Length: > 0 } name ? name : base.CurrentName;
    public override uint CurrentIconId => _batteryEnt.HasValue && Meta.DragIconId != 0 ? Meta.DragIconId : base.CurrentIconId;
    public override long CastDistance => _batteryEnt.HasValue ? DragRange : Modified(Meta.Offset);

    protected override long PlaceDistance => Meta.Offset;

    private SkillBatteryCtrlMeta Meta => (SkillBatteryCtrlMeta)Res.Meta!;
    private string DragName => Texts.Get($"Skill_{Res.ResId}_Name2");
    private long DragRange => Modified(Entity.Physics2D!.Radius + Meta.DragDist);

    public override SkillInputResult ProcessInput(SkillInput input)
    {
        if (input.Type == SkillInputType.Press)
            return PickUp();

        if (_isHolding)
        {
            ReleaseInput();
            return SkillInputResult.Success;
        }

        // A cancelled input places nothing.
        return State == SkillState.Ready && input.Type != SkillInputType.Cancel ? base.ProcessInput(input) : SkillInputResult.Invalid;
    }

    public override void ReleaseInput()
    {
        SetDragging(false);
        _isHolding = false;
    }

    protected override void OnInitialize() => Entity.Transform2D.PosChangeDelg += _onPosChange;

    protected override void OnUninitialize()
    {
        ReleaseInput();
        Entity.Transform2D.PosChangeDelg -= _onPosChange;
    }

    protected override void OnUpdate()
    {
        if (!_isHolding)
            LookForBattery();

        if (_isDragging && !CanDrag())
            SetDragging(false);
    }

    private SkillInputResult PickUp()
    {
        if (!_batteryEnt.HasValue)
            return SkillInputResult.Invalid;

        _isHolding = true;
        SetDragging(true);
        return SkillInputResult.Success;
    }

    private void LookForBattery()
    {
        var found = Collisions.FindNearestObjectIncircle(
            Entity.Transform2D.Pos, DragRange, Camp, CampCheckType.SelfCamp, (uint)PhysicsLayer.Unit, _isBattery);
        if (found == _batteryEnt.Value && found != null == _hadBattery)
            return;

        (_batteryEnt, _hadBattery) = (found, found != null);
        IncDisplayVersion();
    }

    private bool CanDrag() =>
        ReadyForUse
        && _batteryEnt.Value is { Unit.IsAlive: true } battery
        && battery.Transform2D.Pos.Distance(Entity.Transform2D.Pos) <= DragRange;

    private void SetDragging(bool dragging)
    {
        if (dragging == _isDragging)
            return;

        _isDragging = dragging;
        Entity.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, Meta.MoveSpeedRatio, Entity, !dragging);
        if (dragging)
        {
            Entity.Abnormity.Add(EntityAbnormityType.ForbidAttack);
            Entity.Abnormity.Add(EntityAbnormityType.ForbidSkill);
        }
        else
        {
            Entity.Abnormity.Remove(EntityAbnormityType.ForbidAttack);
            Entity.Abnormity.Remove(EntityAbnormityType.ForbidSkill);
        }
    }

    // Teleports do not move the battery.
    private void OnPosChange(Vector2d pos, Vector2d deltaPos, TransformType type, object? causer)
    {
        if (_isDragging && type is TransformType.Move or TransformType.Collision or TransformType.Effect)
            _batteryEnt.Value?.Transform2D.ChangePosition(deltaPos, TransformType.Effect, Entity);
    }

    private static int CheckEntityIsBattery(Entity ent, int minPri) =>
        ent.Unit is { IsAlive: true } && GameCommon.Check(UnitTypeFlag.Battery, ent) ? minPri : -1;

    private long Modified(long distance) => AttrModifies[(int)SkillAttrType.CastDistance].GetValue(distance);
}

public class SkillBatteryCtrlMeta : SkillCreateEntityFrontMeta, ILocalizationMeta
{
    /// <summary>The maximum distance from the caster's edge at which a battery can be picked up and held.</summary>
    public long DragDist = 1_000_000;
    public long MoveSpeedRatio = 500_000;
    [AssetPath("Icons/Skill", "svg")] public uint DragIconId;
    public string DragName = "";

    public IEnumerable<KeyValuePair<string, string>> GetLocalizationStrings() =>
        DragName.Length > 0 ? [new("Name2", DragName)] : [];
}
