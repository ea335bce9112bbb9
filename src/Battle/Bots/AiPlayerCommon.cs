namespace Skirmish.Battle;

/// <summary>The bot of most modes: fights, recovers, collects and pursues what the mode wants.</summary>
public partial class AiPlayerCommon : AiPlayer
{
    private PoolObjectHandle<Entity> _gameTarget;
    private PoolObjectHandle<Entity> _attackTarget;

    public Entity? CurrentGameTarget
    {
        get => _gameTarget.Value;
        protected set => _gameTarget = value;
    }

    public Vector2d CurrentGameTargetPos { get; protected set; }

    public Entity? CurrentAttackTarget
    {
        get => _attackTarget.Value;
        protected set => _attackTarget = value;
    }

    /// <summary>Each answers whether it changed the state, which ends the update.</summary>
    protected virtual bool TryEnterAttack(int minPriority) => throw new NotSupportedException("AiPlayerCommon.TryEnterAttack");
    protected virtual bool TryEnterRecover(int minPriority) => throw new NotSupportedException("AiPlayerCommon.TryEnterRecover");
    protected virtual bool TryEnterCollection(int minPriority) => throw new NotSupportedException("AiPlayerCommon.TryEnterCollection");
    protected virtual bool TryEnterGamePlay(int minPriority) => throw new NotSupportedException("AiPlayerCommon.TryEnterGamePlay");

    protected virtual void RefreshAttackTarget(int minPriority) => throw new NotSupportedException("AiPlayerCommon.RefreshAttackTarget");
    protected virtual bool CheckShouldAttackTarget(Entity target) => true;
    protected virtual bool CheckCanCastSkill() => throw new NotSupportedException("AiPlayerCommon.CheckCanCastSkill");
    protected virtual bool TryCastSkill(bool force, Entity target, bool checkDist, SkillUsage usg) => throw new NotSupportedException("AiPlayerCommon.TryCastSkill");
    protected virtual bool TryCastSkill(bool force, Vector2d dirAxis, SkillUsage usg) => throw new NotSupportedException("AiPlayerCommon.TryCastSkill");

    protected virtual bool IsValidRecoverEntity(Entity ent) => throw new NotSupportedException("AiPlayerCommon.IsValidRecoverEntity");
    protected virtual void RefreshCollectionEntity() => throw new NotSupportedException("AiPlayerCommon.RefreshCollectionEntity");
    protected virtual void RefreshGameTargetInfo() => throw new NotSupportedException("AiPlayerCommon.RefreshGameTargetInfo");
    protected virtual void DealWithGameTarget() => throw new NotSupportedException("AiPlayerCommon.DealWithGameTarget");
}
