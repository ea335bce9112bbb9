namespace Skirmish.Battle;

/// <content>Stored uses, and the time, damage or healing that fills the next one.</content>
public partial class Skill
{
    public int MaxStoreCount => AttrModifies[(int)SkillAttrType.MaxStoreCount].IntValue;
    public int CurStoreCount { get; private set; }

    /// <summary>How much of the next use is filled.</summary>
    public long StoreRatio { get; private set; }
    public int CdLeftTimeMs => throw new NotSupportedException("Skill.CdLeftTimeMs");
    public virtual int TotalCdTimeMs => throw new NotSupportedException("Skill.TotalCdTimeMs");

    public void IncStoreCount(int cnt) => throw new NotSupportedException("Skill.IncStoreCount");
    public virtual void SetStoreState(int cnt, long ratio) => throw new NotSupportedException("Skill.SetStoreState");

    /// <summary>Whole uses and the rest, as one number.</summary>
    public virtual void InitStoreRatio(long ratio) => throw new NotSupportedException("Skill.InitStoreRatio");
    public virtual void IncStoreRatio(long ratio, SkillStoreType storeType) => throw new NotSupportedException("Skill.IncStoreRatio");

    public virtual void ReduceCd(int timeMs) => throw new NotSupportedException("Skill.ReduceCd");
    public virtual void BeginCoolDown() => ChangeState(SkillState.Cooldown);

    protected virtual void RefreshCdRatio() => throw new NotSupportedException("Skill.RefreshCdRatio");
    protected virtual void OnDamage(Entity? source, ComGameUnit target, ref AttackInfo atkInfo) => throw new NotSupportedException("Skill.OnDamage");
    protected virtual void OnCure(Entity? source, ComGameUnit target, uint groupId, long deltaVal, long overVal) => throw new NotSupportedException("Skill.OnCure");
}
