namespace Skirmish.Client;

public sealed class CondCanRoleLevelUp : Condition<CondCanRoleLevelUpMeta>
{
    protected override bool Check(CondCanRoleLevelUpMeta meta) =>
        RoleDataMgr.Instance.GetRoleDataById(meta.RoleId) is { LvUpData: not null } role
        && AwardConsumeHandler.CheckCanConsume(role.LvUpConsume, showTips: false);
}
