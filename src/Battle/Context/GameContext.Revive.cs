namespace Skirmish.Battle;

/// <content>Who comes back, when and where.</content>
public partial class GameContext
{
    public readonly List<PlayerReviveInfoInfo> PlayerReviveList = [];

    /// <summary>The chance that a computer player takes another role when it dies.</summary>
    public virtual long ComputerChangeRoleProb => 333333;

    public virtual Vector2d GeneratePlayerRevivePos(BattlePlayer player) => Map.GetBornPos(player.CampId);

    /// <summary>How long a player who has just died waits.</summary>
    public virtual int GetPlayerReviveTimeMs(BattlePlayer player) => throw new NotSupportedException("GameContext.GetPlayerReviveTimeMs");

    /// <summary>The battle time at which a waiting player revives, 0 when it does not wait.</summary>
    public long GetPlayerReviveTimeMs(uint playerId) => throw new NotSupportedException("GameContext.GetPlayerReviveTimeMs");

    public virtual void AddToRevivePlayer(BattlePlayer player, int delayTimeMs) => throw new NotSupportedException("GameContext.AddToRevivePlayer");
    public void RemoveRevivePlayer(BattlePlayer player) => throw new NotSupportedException("GameContext.RemoveRevivePlayer");
    public virtual bool IsWaittingRevive(BattlePlayer player) => throw new NotSupportedException("GameContext.IsWaittingRevive");

    /// <summary>True destroys the dead role entity, false keeps it for the revival.</summary>
    public virtual bool ProcessPlayerUnitDieEnd(ComPlayerUnit? unit) => throw new NotSupportedException("GameContext.ProcessPlayerUnitDieEnd");

    public virtual void ProcessPlayerRoleCreate(BattlePlayer player, Entity roleEnt)
    {
    }

    public virtual void OnPlayerUnitBorn(ComPlayerUnit playerUnit)
    {
    }

    protected virtual void OnPlayerCreate(BattlePlayer player)
    {
    }

    protected virtual void InitPlayerEntities() => throw new NotSupportedException("GameContext.InitPlayerEntities");
    protected virtual void UpdatePlayerRevive() => throw new NotSupportedException("GameContext.UpdatePlayerRevive");
}
