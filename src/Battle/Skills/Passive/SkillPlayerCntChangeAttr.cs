namespace Skirmish.Battle;

/// <summary>Changes an attribute of its owner by the number of matching players.</summary>
[ResMeta(typeof(SkillPlayerCntChangeAttrMeta))]
public sealed class SkillPlayerCntChangeAttr : PassiveSkill
{
    /// <summary>The number of players for which the attribute is currently changed.</summary>
    private int _appliedCnt;

    private SkillPlayerCntChangeAttrMeta Meta => (SkillPlayerCntChangeAttrMeta)Res.Meta!;

    protected override void OnInitialize() => SetCount(GetPlayerCnt());
    protected override void OnUninitialize() => SetCount(0);
    protected override void UpdateUsing() => SetCount(GetPlayerCnt());

    private int GetPlayerCnt()
    {
        var count = 0;
        foreach (var player in Entity.GameContext.PlayerMgr.PlayerList)
        {
            if (player.RoleEntity is { } role && Matches(role))
                count++;
        }

        return count;
    }

    private bool Matches(Entity role)
    {
        var camp = role.CampId == Entity.CampId ? CampTypeMask.FriendCamp : CampTypeMask.EnemyCamp;
        return (Meta.CampType & camp) != 0 && TargetFilter.Check(Meta.Filter, Entity.GameContext, Entity, role);
    }

    private void SetCount(int count)
    {
        if (count == _appliedCnt)
            return;

        Change(_appliedCnt, inv: true);
        _appliedCnt = count;
        Change(count, inv: false);
    }

    private void Change(int count, bool inv)
    {
        if (count > 0)
            Entity.Attr.ChangeAttr(Meta.AttrType, AttrParam.Mul1, Meta.BaseValue + count * Meta.Coefficient, null, inv);
    }
}

public class SkillPlayerCntChangeAttrMeta
{
    /// <summary>The owner counts as friendly.</summary>
    public CampTypeMask CampType = CampTypeMask.EnemyCamp;
    public TargetFilterRes[] Filter = [];
    public AttrType AttrType;

    /// <summary>The multiplier is <see cref="BaseValue"/> plus <see cref="Coefficient"/> for each player.</summary>
    public long BaseValue = 1_000_000;
    public long Coefficient = 1_000_000;
}
