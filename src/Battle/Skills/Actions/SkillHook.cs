namespace Skirmish.Battle;

/// <summary>Throws a hook, and waits until that is gone. The hook itself is a <see cref="ComHook"/>.</summary>
[ResMeta(typeof(SkillHookMeta))]
public sealed class SkillHook : Skill
{
    // Only used while the hook is created.
    private readonly ComHookDynMeta _throw = new();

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
        _throw.Dir = TargetDir;
        info.AddMeta(_throw);
        _hookEnt = Entity.GameContext.EntityMgr.CreateEntity(info);
        ShowHand(isOut: true);
    }

    protected override void UpdateUsing()
    {
        if (!_hookEnt.IsActiveEntity())
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        _hookEnt = default;
        ShowHand(isOut: false);
    }

    private void ShowHand(bool isOut)
    {
        IsOut = isOut;
        if (Meta.HookBone.Length > 0)
            _visual ??= BattleHost.View.Attach(this);

        _visual?.Changed();
    }
}
