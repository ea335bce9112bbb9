namespace Skirmish.Battle;

/// <summary>Reduces the cooldown of one of the first two skills when it starts, and then has a cooldown itself.</summary>
[ResMeta(typeof(CrystalTimeReduceSkillCdMeta))]
public sealed class CrystalTimeReduceSkillCd : CooldownCrystal<CrystalTimeReduceSkillCdMeta>
{
    private const int SkillSlots = 2;

    protected override int CdMs => Meta.CdMs;

    protected override string GetEffect(CrystalTimeReduceSkillCdMeta meta) => meta.Effect;
    protected override void StartWaiting() => Entity!.Skill!.SkillCooldownCallback += OnSkillCooldown;
    protected override void StopWaiting() => Entity!.Skill!.SkillCooldownCallback -= OnSkillCooldown;

    private void OnSkillCooldown(Skill skill)
    {
        if ((uint)skill.SlotIdx >= SkillSlots)
            return;

        skill.ReduceCd(0, Meta.Ratio);
        Use();
    }
}

public class CrystalTimeReduceSkillCdMeta
{
    public int CdMs = 10_000;

    /// <summary>Fraction of the skill's whole cooldown.</summary>
    public long Ratio;
    public string Effect = "";
}
