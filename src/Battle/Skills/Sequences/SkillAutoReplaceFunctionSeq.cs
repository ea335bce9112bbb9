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

    protected override void OnAttachSlot() => ShowReplacement();
    protected override void OnDetachSlot() => HideReplacement();

    /// <summary>Nothing changes during a cast.</summary>
    protected override void OnUpdate()
    {
        if (State == SkillState.Using || _switchSkill is { State: SkillState.Using })
            return;

        var usable = FindUsableSkill();
        if (usable != _switchSkill)
            SwitchTo(usable);
    }

    private Skill? FindUsableSkill()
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
        HideReplacement();
        _switchSkill = skill;
        ShowReplacement();
    }

    private void ShowReplacement()
    {
        if (_switchSkill != null)
            Slot?.Replace(_switchSkill, 0);
    }

    private void HideReplacement()
    {
        if (_switchSkill != null)
            Slot?.Revert(_switchSkill, 0);
    }
}
