namespace Skirmish.Battle;

/// <summary>Replaces the skill in a slot by a second one for as long as the second one can be used.</summary>
[ResMeta(typeof(SkillAutoSwitchSkillMeta))]
public sealed class SkillAutoSwitchSkill : PassiveSkill
{
    private bool _isSwitched;

    private SkillAutoSwitchSkillMeta Meta => (SkillAutoSwitchSkillMeta)Res.Meta!;

    protected override void OnInitialize() => _isSwitched = false;

    protected override void OnUninitialize()
    {
        if (_isSwitched && UnitSkills.GetSkillByBaseId(Meta.SkillId) is { } skill)
            UnitSkills.RevertSkill(Meta.Slot, skill, Meta.Priority);
    }

    protected override void UpdateUsing()
    {
        // Do not switch during a cast.
        if (UnitSkills.GetSlot(Meta.Slot) is not { } slot || slot.Skill is { State: SkillState.Using }
            || UnitSkills.GetSkillByBaseId(Meta.SkillId) is not { } skill || skill.CanUse == _isSwitched)
        {
            return;
        }

        _isSwitched = !_isSwitched;
        if (_isSwitched)
            slot.Replace(skill, Meta.Priority);
        else
            slot.Revert(skill, Meta.Priority);
    }
}

public class SkillAutoSwitchSkillMeta
{
    public int Slot;
    [ResId(typeof(SkillRes))] public uint SkillId;
    public int Priority;
}
