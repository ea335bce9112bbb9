namespace Skirmish.Battle;

/// <content>Which role the player has and may take.</content>
public partial class BattlePlayer
{
    public List<Msg.RoleData> ValidRoles { get; } = [];

    /// <summary>0 for none.</summary>
    public uint RoleId { get; private set; }
    public uint LastValidRoleId { get; private set; }
    public int CurRoleStartFrame { get; private set; }
    public int LastChangeRoleTimeMs { get; private set; }

    /// <summary>Whether the player may choose now.</summary>
    public bool CanChooseRole() => throw new NotSupportedException("BattlePlayer.CanChooseRole");

    /// <summary>Whether the team leaves the role free.</summary>
    public bool CanChooseRole(uint roleId) => throw new NotSupportedException("BattlePlayer.CanChooseRole");

    public void ChangeRole(uint roleId) => throw new NotSupportedException("BattlePlayer.ChangeRole");
    public void RandomChangeValidRole() => throw new NotSupportedException("BattlePlayer.RandomChangeValidRole");
    public void AiRandomChangeValidRole() => throw new NotSupportedException("BattlePlayer.AiRandomChangeValidRole");
    public void RandomChangeRole(uint[] includes) => throw new NotSupportedException("BattlePlayer.RandomChangeRole");
    public void RecordBeginUseRole() => throw new NotSupportedException("BattlePlayer.RecordBeginUseRole");
    public void RecordEndUseRole() => throw new NotSupportedException("BattlePlayer.RecordEndUseRole");
}
