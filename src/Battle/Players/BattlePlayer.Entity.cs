namespace Skirmish.Battle;

/// <content>The entities that stand for the player.</content>
public partial class BattlePlayer
{
    public Action<BattlePlayer, Entity>? CreateRoleEntityCallback;
    public Action<BattlePlayer, Entity>? DestroyRoleEntityCallback;
    public Action<BattlePlayer, Entity>? CreateTmpEntityCallback;
    public Action<BattlePlayer, Entity?>? CtrlEntityChangeCallback;

    /// <summary>The player, the old entity's record and the new role.</summary>
    public Action<BattlePlayer, uint, uint>? RoleEntityChangeCallback;

    public Entity? RoleEntity { get; private set; }

    /// <summary>Stands in for the role entity, for example a ghost.</summary>
    public Entity? TmpCtrlEntity { get; private set; }
    public Entity? CtrlEntity { get; private set; }

    public void CheckEntity() => throw new NotSupportedException("BattlePlayer.CheckEntity");
    public void CreateRoleEntity() => throw new NotSupportedException("BattlePlayer.CreateRoleEntity");
    public void DestroyRoleEntity() => throw new NotSupportedException("BattlePlayer.DestroyRoleEntity");
    public Entity? CreateTmpEntity(uint resId, Vector2d pos, uint skinId, bool applyProperty) => throw new NotSupportedException("BattlePlayer.CreateTmpEntity");
    public void DestroyTmpEntity() => throw new NotSupportedException("BattlePlayer.DestroyTmpEntity");
    public void RefreshCtrlEntity() => throw new NotSupportedException("BattlePlayer.RefreshCtrlEntity");

    public void Revive() => throw new NotSupportedException("BattlePlayer.Revive");
    public void Revive(Vector2d pos, long hpRatio) => throw new NotSupportedException("BattlePlayer.Revive");
}
