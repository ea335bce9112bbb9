/*
 * Changes the role of the host player, if there is one.
 */
namespace Skirmish.Client;

public sealed class GcRoleChoose : GuideAction<GcRoleChooseMeta>
{
    protected override void Act() => GameStuff.HostPlayer?.ChangeRole(Meta.RoleId);
}
