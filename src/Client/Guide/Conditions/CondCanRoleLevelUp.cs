/*
 * Checks whether a role can level up, or, for role id 0, whether any valid role can.
 */
namespace Skirmish.Client;

public sealed class CondCanRoleLevelUp : Condition<CondCanRoleLevelUpMeta>
{
    protected override bool Check(CondCanRoleLevelUpMeta meta) =>
        meta.RoleId == 0 ? RoleDataMgr.Instance.ValidRoles.Exists(CanLevelUp) : CanLevelUp(meta.RoleId);

    /// <summary>
    /// A role that is missing or has no LvUpData fails before its cost is checked.
    /// </summary>
    private static bool CanLevelUp(uint id) => RoleDataMgr.Instance.GetRoleDataById(id) is { LvUpData: not null } role
        && AwardConsumeHandler.CheckCanConsume(role.LvUpConsume, showTips: false);
}
