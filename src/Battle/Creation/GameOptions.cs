namespace Skirmish.Battle;

/// <summary>How roles are chosen in a battle, and what every role gets.</summary>
public partial class GameOptions
{
    public RoleChooseType RoleChooseType;
    public RoleListType RoleListType;

    /// <summary>When it is not empty, only these roles may be played.</summary>
    public List<uint> RoleList = [];
    public List<uint> ForbidRoleList = [];

    /// <summary>Roles that every player may use.</summary>
    public List<uint> FreeRoleList = [];
    public List<RoleReplaceInfo> RoleReplaceList = [];
    public List<uint> ExtraBuffList = [];

    public void Set(GameOptions opts) => throw new NotSupportedException("GameOptions.Set");

    /// <summary>The entity record that a role is played with, and the way back.</summary>
    public uint GetDestRoleEntityId(uint roleId) => throw new NotSupportedException("GameOptions.GetDestRoleEntityId");
    public uint GetOrgRoleId(uint roleId) => throw new NotSupportedException("GameOptions.GetOrgRoleId");

    public void Warmup(GameCreateInfo info) => throw new NotSupportedException("GameOptions.Warmup");
}
