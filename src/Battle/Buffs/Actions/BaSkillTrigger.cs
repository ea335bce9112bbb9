/*
 * Listens to the owner's skill casts while it runs, and hands those that match the type mask and
 * the id list to React.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions whenever the owner casts one of the given skills.</summary>
[ResMeta(typeof(BaSkillTriggerMeta))]
public sealed class BaSkillTrigger : FunctionBuffAction<BaSkillTriggerMeta>
{
    private readonly Action<Skill> _onCast;

    public BaSkillTrigger() => _onCast = OnCast;

    protected override void OnStart() => Owner.Skill?.SkillCastCallback += _onCast;
    protected override void OnStop() => Owner.Skill?.SkillCastCallback -= _onCast;

    private void OnCast(Skill skill)
    {
        // IsActive is checked first because an earlier listener may have ended the buff, leaving
        // Meta null. The shift binds before the &, so skill type 2 tests the mask for value 4.
        if (IsActive && ((int)Meta.St & 1 << (int)skill.Res.St) != 0
            && (Meta.SkillIds is [] || Array.IndexOf(Meta.SkillIds, skill.Res.ResId) >= 0))
            React();
    }
}

public class BaSkillTriggerMeta : FunctionBuffActionMeta
{
    public SkillTypeMask St = SkillTypeMask.Normal | SkillTypeMask.Ultimate;

    /// <summary>Empty for all skills.</summary>
    [ResId(typeof(SkillRes))] public uint[] SkillIds = [];
}
