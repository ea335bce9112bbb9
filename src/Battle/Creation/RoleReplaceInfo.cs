namespace Skirmish.Battle;

/// <summary>A role that is played with the entity of another one.</summary>
public class RoleReplaceInfo
{
    public uint OrgRoleId;
    [ResId(typeof(EntityRes))] public uint DestRoleId;
}
