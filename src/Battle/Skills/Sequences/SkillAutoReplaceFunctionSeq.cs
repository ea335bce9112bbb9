namespace Skirmish.Battle;

/// <summary>Shows the first of its additional skills that can be used, instead of itself.</summary>
[ResMeta(typeof(SkillAutoReplaceFunctionSeqMeta))]
public sealed class SkillAutoReplaceFunctionSeq : SkillFunctionSeq
{
    private readonly List<Skill> _extSkill = [];
    private Skill? _switchSkill;

    private SkillAutoReplaceFunctionSeqMeta Meta => (SkillAutoReplaceFunctionSeqMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        foreach (var id in Meta.SkillId)
            Warmupper.WarmupSkill(id, skinId);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        foreach (var id in Meta.SkillId)
        {
            if (UnitSkills.AddSkill(id, SkinId != 0) is { } skill)
                _extSkill.Add(skill);
        }
    }

    protected override void OnUninitialize()
    {
        SwitchTo(null);
        foreach (var skill in _extSkill)
            UnitSkills.RemoveSkill(skill);
        _extSkill.Clear();
        base.OnUninitialize();
    }

    protected override void OnAttachSlot() => ShowOther();
    protected override void OnDetachSlot() => HideOther();

    /// <summary>Nothing changes during a cast.</summary>
    protected override void OnUpdate()
    {
        if (State == SkillState.Using || _switchSkill is { State: SkillState.Using })
            return;

        var usable = FirstUsable();
        if (usable != _switchSkill)
            SwitchTo(usable);
    }

    private Skill? FirstUsable()
    {
        foreach (var skill in _extSkill)
        {
            if (skill.CanUse)
                return skill;
        }

        return null;
    }

    private void SwitchTo(Skill? skill)
    {
        HideOther();
        _switchSkill = skill;
        ShowOther();
    }

    private void ShowOther()
    {
        if (_switchSkill != null)
            Slot?.Replace(_switchSkill, 0);
    }

    private void HideOther()
    {
        if (_switchSkill != null)
            Slot?.Revert(_switchSkill, 0);
    }
}
