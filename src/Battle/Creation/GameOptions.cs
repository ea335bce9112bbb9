namespace Skirmish.Battle;

/// <summary>How players get their roles, and which buffs all of them get.</summary>
public class GameOptions
{
    public RoleChooseType RoleChooseType;
    public RoleListType RoleListType;

    /// <summary>If it is not empty, only these roles are allowed.</summary>
    [ResId(typeof(EntityRes))] public List<uint> RoleList = [];
    [ResId(typeof(EntityRes))] public List<uint> ForbidRoleList = [];

    /// <summary>Roles that every player may use, regardless of the other lists.</summary>
    [ResId(typeof(EntityRes))] public List<uint> FreeRoleList = [];
    public List<RoleReplaceInfo> RoleReplaceList = [];

    /// <summary>Difference between a role's id and the id of its entity record. Ignored for roles with a replacement.</summary>
    public uint RoleVariant;
    [ResId(typeof(BuffRes))] public List<uint> ExtraBuffList = [];

    /// <summary>Copies all values, including the lists.</summary>
    public void Set(GameOptions opts)
    {
        RoleChooseType = opts.RoleChooseType;
        RoleListType = opts.RoleListType;
        RoleList = [.. opts.RoleList];
        ForbidRoleList = [.. opts.ForbidRoleList];
        FreeRoleList = [.. opts.FreeRoleList];
        RoleReplaceList = [.. opts.RoleReplaceList];
        RoleVariant = opts.RoleVariant;
        ExtraBuffList = [.. opts.ExtraBuffList];
    }

    /// <summary>True if the lists allow the role. Ignores <see cref="FreeRoleList"/>.</summary>
    public bool Allows(uint roleId) =>
        !ForbidRoleList.Contains(roleId) && (RoleList.Count == 0 || RoleList.Contains(roleId));

    /// <summary>The id of the entity record for a role.</summary>
    public uint GetDestRoleEntityId(uint roleId)
    {
        foreach (var replace in RoleReplaceList)
        {
            if (replace.OrgRoleId == roleId)
                return replace.DestRoleId;
        }

        return roleId + RoleVariant;
    }

    /// <summary>The inverse of <see cref="GetDestRoleEntityId"/>.</summary>
    public uint GetOrgRoleId(uint roleId)
    {
        foreach (var replace in RoleReplaceList)
        {
            if (replace.DestRoleId == roleId)
                return replace.OrgRoleId;
        }

        return roleId > RoleVariant ? roleId - RoleVariant : roleId;
    }
}
