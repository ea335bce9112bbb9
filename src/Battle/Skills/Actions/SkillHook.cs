namespace Skirmish.Battle;

/// <summary>Throws a hook, and waits until the hook is destroyed. The hook itself is a <see cref="ComHook"/>.</summary>
[ResMeta(typeof(SkillHookMeta))]
public sealed class SkillHook : Skill
{
    // Only used while the hook is created.
    private readonly ComHookDynMeta _hookData = new();

    private PoolObjectHandle<Entity> _hookEnt;
    private IVisual? _visual;

    public override CastType CastType => CastType.Direction;
    public override CampTypeMask CampType => Meta.DefaultCamp;
    public override UnitTypeFlag TargetType => Meta.DefaultType;
    public override long CastHeight => FixedMath.FixMul(Meta.Height, Entity.Transform2D.Scale);

    public SkillHookMeta Meta => (SkillHookMeta)Res.Meta!;

    /// <summary>True while the hook is thrown.</summary>
    public bool IsOut { get; private set; }

    public override Vector2d GetDefaultDirection() => GetDirectionToTarget(GetMoveDirection());

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(Meta.HookResId, skinId);
    }

    protected override void OnInitialize()
    {
        _hookEnt = default;
        var hook = ComBase.GetComMeta<ResMetaHook>(Meta.HookResId);
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(hook?.MaxDistance ?? 0);
        AttrModifies[(int)SkillAttrType.CastRadius].SetBaseVal(ComPhysics2D.GetPhysicsRadius(Meta.HookResId));
    }

    protected override void OnUninitialize()
    {
        _visual?.Release();
        _visual = null;
    }

    protected override void EnterUsing()
    {
        var info = GetCreateInfo(Meta.HookResId, SkinId);
        info.Pos.y += CastHeight;
        _hookData.Dir = TargetDir;
        info.AddMeta(_hookData);
        _hookEnt = Entity.GameContext.EntityMgr.CreateEntity(info);
        SetIsOut(isOut: true);
    }

    protected override void UpdateUsing()
    {
        if (!_hookEnt.IsActiveEntity())
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        _hookEnt = default;
        SetIsOut(isOut: false);
    }

    private void SetIsOut(bool isOut)
    {
        IsOut = isOut;
        if (Meta.HookBone.Length > 0)
            _visual ??= BattleHost.View.Attach(this);

        _visual?.Changed();
    }
}
