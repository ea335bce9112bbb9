namespace Skirmish.Battle;

/// <summary>The state that a new role takes over from the previous one.</summary>
public sealed class RoleChangeInfo
{
    public bool HasRole;
    public Vector2d Pos;
    public long SkillEnergyRatio;
    public long HpRatio;
    public readonly List<RoleSkillInfo> SkillList = new(4);
}

public struct RoleSkillInfo
{
    public int SlotIdx;
    public uint SkillId;
    public long StoreRatio;
}
