/*
 * Finds the skill once in OnStart, applies the listed changes to it, and applies them inverted in
 * OnStop. If the skill is removed earlier, the removal callback drops the reference, and OnStop
 * then has nothing to revert.
 */
namespace Skirmish.Battle;

/// <summary>Changes attributes of one of the owner's skills.</summary>
[ResMeta(typeof(BaSkillModifyMeta))]
public sealed class BaSkillModify : BuffAction<BaSkillModifyMeta>
{
    private readonly Action<Skill> _onRemove;
    private Skill? _skill;

    public BaSkillModify() => _onRemove = OnRemove;

    protected override void Warmup(BaSkillModifyMeta meta, uint skinId) => Warmupper.WarmupSkill(meta.SkillId, skinId);

    protected override void OnStart()
    {
        // A nonzero SkillId takes precedence, and Slot is then ignored even if no such skill is
        // found.
        _skill = Meta.SkillId != 0 ? Owner.Skill?.GetSkillByBaseId(Meta.SkillId) : Owner.Skill?.GetSkillBySlot(Meta.Slot);
        if (_skill == null)
            return;

        Change(_skill, inv: false);
        Owner.Skill!.SkillRemoveCallback += _onRemove;
    }

    protected override void OnStop()
    {
        if (_skill == null)
            return;

        Change(_skill, inv: true);
        ReleaseSkill();
    }

    private void Change(Skill skill, bool inv)
    {
        foreach (var modify in Meta.Modifies)
            skill.ChangeAttr(modify.Attr, modify.Mt, modify.ChgVal, inv);
    }

    private void OnRemove(Skill skill)
    {
        // The callback also reports other skills, which must not end the tracking of this one.
        if (skill == _skill)
            ReleaseSkill();
    }

    private void ReleaseSkill()
    {
        // Null marks that no change is outstanding, which keeps OnStop from reverting twice.
        _skill = null;
        Owner.Skill?.SkillRemoveCallback -= _onRemove;
    }
}

public class BaSkillModifyMeta
{
    /// <summary>0 for the skill in <see cref="Slot"/>.</summary>
    [ResId(typeof(SkillRes))] public uint SkillId;
    public int Slot;
    public SkillAttrModifyInfo[] Modifies = [];
}
