namespace Skirmish.Battle;

/// <summary>
/// The default bot. It fights, recovers, collects items and pursues the target of the mode. Each activity has a priority. A state checks
/// the other ones in a fixed order and changes to the first with a higher priority.
/// </summary>
public partial class AiPlayerCommon : AiPlayer
{
    private const long LowHealth = 333_333;

    private readonly Predicate<SimCollider> _isEnemy;
    private readonly Predicate<Entity> _isRecoverEntity;
    private readonly Predicate<Entity> _isInSameLand;
    private readonly Predicate<Entity> _canTake;
    private Predicate<Entity>? _itemFilter;

    public AiPlayerCommon()
    {
        _isEnemy = CheckIsEnemyCollider;
        _isRecoverEntity = IsValidRecoverEntity;
        _isInSameLand = CheckInSameLand;
        _canTake = CanTake;
    }

    protected int Level => Player.AiLvl;
    protected long Now => Context.FrameSynchr.CurrentTimeMs;
    protected long Health => Unit.HpAttr.ValueRatio;
    protected Vector2d Pos => Entity.Transform2D.Pos;
    protected long SearchRadius => Entity.Attr.GetAttrValue(AttrType.ViewDistance) + Config.ViewDistanceExt;

    /// <summary>Radius in which the bot looks for something new. It grows with the level.</summary>
    protected long ScaledSearchRadius =>
        FixedMath.FixMul(SearchRadius, FixedMath.Clamp(Level * FixedMath.One / MaxAiLevel, FixedMath.One / 2, FixedMath.One));

    protected override void OnInitialize()
    {
        _gameTarget = _attackTarget = _recoverEnt = _collectionEnt = default;
        CurrentGameTargetPos = Vector2d.Zero;
        GameTargetRadius = 0;
        GameTargetPriority = _attackTargetPriority = _recoverPriority = _collectionPriority = 0;
        GameTargetRefreshTime = _attackTargetRefreshTime = _recoverEntRefreshTime = CollectionRefreshTime = 0;
        _skillCastCheckCounter = 0;
        _idleLc = null;
        base.OnInitialize();
    }

    protected override void OnStart()
    {
        RefreshGameTargetInfo();
        ChangeState(PlayerAiState.Idle);
    }

    protected bool HasPassed(long since, AiValueWithFactor interval) => Now - since > interval.GetVal(Level);

    /// <summary>Shoots at the target, or at any enemy in range.</summary>
    protected void AutoAttack(ComGameUnit? target = null) =>
        Entity.WeaponCtrl?.SetAutoAttack(true, target, Config.AutoAttackRefreshTime.GetVal(Level));

    protected bool UserModeSkill() => Context is IModeSkillAi mode && mode.UserModeSkill(Entity);
}
