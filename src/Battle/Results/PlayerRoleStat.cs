namespace Skirmish.Battle;

/// <summary>The statistics of a role.</summary>
public class PlayerRoleStat
{
    public uint RoleId;

    /// <summary>Frames in which a human controlled the role.</summary>
    public int UseFrame;
    public int Kill;
    public int Death;
    public int Assist;

    /// <summary>Writes the numbers to the role's record.</summary>
    public void Report(SortedDictionary<uint, Msg.CSDTRoleStat> roles, int msPerFrame)
    {
        var role = GetRecord(roles, RoleId);
        role.KillCnt = (uint)Kill;
        role.DeathCnt = (uint)Death;
        role.AssistKillCnt = (uint)Assist;
        role.UseTime = (uint)(UseFrame * msPerFrame / 1000);
    }

    public static Msg.CSDTRoleStat GetRecord(SortedDictionary<uint, Msg.CSDTRoleStat> roles, uint roleId)
    {
        if (!roles.TryGetValue(roleId, out var role))
            roles[roleId] = role = new() { Id = roleId };
        return role;
    }
}
