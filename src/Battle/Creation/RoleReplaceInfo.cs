namespace Skirmish.Battle;

/// <summary>A role that uses the entity record of another role.</summary>
public class RoleReplaceInfo
{
    public uint OrgRoleId;
    [ResId(typeof(EntityRes))] public uint DestRoleId;
}
