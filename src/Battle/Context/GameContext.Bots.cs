namespace Skirmish.Battle;

/// <content>How computer players judge the battle. A larger priority wins.</content>
public partial class GameContext
{
    public virtual Type PlayerAiScriptType => typeof(AiPlayerCommon);

    /// <summary>What the mode wants this bot to pursue; false when it wants nothing.</summary>
    public virtual bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        targetEnt = null;
        radius = 0;
        priority = 0;
        return false;
    }

    public virtual int GetAttackPriority(Entity srcEnt, Entity? targetEnt) => throw new NotSupportedException("GameContext.GetAttackPriority");
    public virtual long GetEntityThreat(Entity ent) => throw new NotSupportedException("GameContext.GetEntityThreat");
    public virtual int GetRecoverPriority(Entity srcEnt, Entity recoverEnt) => throw new NotSupportedException("GameContext.GetRecoverPriority");
    public virtual int GetCollectionPriority(Entity srcEnt, Entity collectionEnt) => throw new NotSupportedException("GameContext.GetCollectionPriority");
    public virtual long GetTeamWinPower(BattleTeam team) => 50;
}
