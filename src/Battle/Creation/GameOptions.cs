namespace Skirmish.Battle;

/// <summary>How roles are chosen in a battle, and what every role gets.</summary>
public class GameOptions
{
    public RoleChooseType RoleChooseType;
    public RoleListType RoleListType;

    /// <summary>When it is not empty, only these roles may be played.</summary>
    [ResId(typeof(EntityRes))] public List<uint> RoleList = [];
    [ResId(typeof(EntityRes))] public List<uint> ForbidRoleList = [];

    /// <summary>Roles that every player may use, whatever the other lists say.</summary>
    [ResId(typeof(EntityRes))] public List<uint> FreeRoleList = [];
    public List<RoleReplaceInfo> RoleReplaceList = [];

    /// <summary>Roles without a replacement are played with the record whose id is this much higher than theirs.</summary>
    public uint RoleVariant;
    [ResId(typeof(BuffRes))] public List<uint> ExtraBuffList = [];

    /// <summary>Takes the values over; no list is shared.</summary>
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

    /// <summary>Whether a player may play the role without its being free.</summary>
    public bool Allows(uint roleId) =>
        !ForbidRoleList.Contains(roleId) && (RoleList.Count == 0 || RoleList.Contains(roleId));

    /// <summary>The entity record that a role is played with.</summary>
    public uint GetDestRoleEntityId(uint roleId)
    {
        foreach (var replace in RoleReplaceList)
        {
            if (replace.OrgRoleId == roleId)
                return replace.DestRoleId;
        }

        return roleId + RoleVariant;
    }

    /// <summary>The role that is played with an entity record.</summary>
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
