namespace Skirmish.Battle;

/// <summary>What happened in one role.</summary>
public class PlayerRoleStat
{
    public uint RoleId;

    /// <summary>Frames of human control.</summary>
    public int UseFrame;
    public int Kill;
    public int Death;
    public int Assist;
}
