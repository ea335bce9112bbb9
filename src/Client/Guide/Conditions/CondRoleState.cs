/*
 * Met if the role data contains the configured role.
 */
namespace Skirmish.Client;

public sealed class CondRoleState : Condition<CondRoleStateMeta>
{
    protected override bool Check(CondRoleStateMeta meta) => RoleDataMgr.Instance.HasRole(meta.RoleId);
}
