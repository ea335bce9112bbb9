namespace Skirmish.Battle;

/// <summary>Waits until an entity casts a skill.</summary>
[ResMeta(typeof(FcWaitCastSkillMeta))]
public sealed class FcWaitCastSkill : FunctionClip<FcWaitCastSkill, FcWaitCastSkillMeta>
{
    private readonly Action<Skill> _onCast;
    private PoolObjectHandle<Entity> _caster;

    public FcWaitCastSkill() => _onCast = OnCast;

    public override void OnStart()
    {
        _caster = Meta.Caster.GetEntity(Param);
        _caster.Value?.Skill?.SkillCastCallback += _onCast;
    }

    public override void OnStop()
    {
        _caster.Value?.Skill?.SkillCastCallback -= _onCast;
        _caster = default;
    }

    protected override void Warmup(FcWaitCastSkillMeta meta, uint skinId) => meta.Action.Warmup(skinId);

    private void OnCast(Skill skill)
    {
        if (!IsRunning
            || !skill.Res.IsOfType(Meta.St)
            || Meta.SkillIds is not [] && Array.IndexOf(Meta.SkillIds, skill.Res.BaseId) < 0)
            return;

        Meta.Action.DoAction(this);
        State = FunctionClipState.Finish;
    }
}

public class FcWaitCastSkillMeta
{
    public FsParamIndex Caster;
    public SkillTypeMask St = SkillTypeMask.Normal | SkillTypeMask.Ultimate;

    /// <summary>The accepted skills. Empty for all.</summary>
    [ResId(typeof(SkillRes))] public uint[] SkillIds = [];
    public FsAction Action = new();
}
