namespace Skirmish.Battle;

/// <summary>Stores the movement input of a player. If a bot controls the player, stores the direction in which the bot aims.</summary>
[ResMeta(typeof(FcMonitorMoveInputMeta))]
public sealed class FcMonitorMoveInput : FunctionClip<FcMonitorMoveInput, FcMonitorMoveInputMeta>
{
    private const int MaxLevel = 10;

    private readonly Predicate<Entity> _matchesAiFilter;

    public FcMonitorMoveInput() =>
        _matchesAiFilter = entity => TargetFilter.Check(Meta.AiFilter, Context, Meta.Target.GetEntity(Param).GetOwnerEntity(), entity);

    public override void OnStart()
    {
        if (Meta.Target.GetEntity(Param).GetOwnerEntity() is not { OwnerPlayer: { } player } owner)
            return;

        if (player.MoveDirection.NotZero())
            Store(player.MoveDirection);
        else
            Store(Meta.KeepVal ? owner.Transform2D.Direction : Vector2d.Zero);
    }

    public override void OnUpdate(int timeMs)
    {
        if (Meta.Target.GetEntity(Param).GetOwnerEntity() is not { OwnerPlayer: { } player } owner)
            return;

        if (!player.IsCtrling)
        {
            if (Meta.AiItvlMs > 0 && Context.FrameSynchr.HasTicked(timeMs, Meta.AiItvlMs))
                StoreAim(owner, player);
        }
        else if (player.MoveDirection.NotZero() || !Meta.KeepVal)
        {
            Store(player.MoveDirection);
        }
    }

    private void Store(Vector2d dir) => Param.SetVector((int)Meta.StoreIndex, dir);

    /// <summary>The higher the level of the bot, the smaller its error.</summary>
    private void StoreAim(Entity owner, BattlePlayer player)
    {
        var start = Meta.AiPos.GetPos(Param);
        if (FindAim(owner, player, start) is not { } aim)
            return;

        var bias = FixedMath.FixLerp(Meta.AiBiasMin, Meta.AiBiasMax, (MaxLevel - player.AiLvl) * FixedMath.One / MaxLevel);
        Store((aim - start).Rotated(Context.Random.NextLong(-bias, bias)).Normalized);
    }

    private Vector2d? FindAim(Entity owner, BattlePlayer player, Vector2d start)
    {
        if (owner.Unit is not ComPlayerUnit unit)
        {
            return Context.CollisionMgr.FindNearestInCircle(
                start, Meta.AiRadius.GetLength(Param), (int)player.CampId, Meta.AiCct, (uint)Meta.AiMask,
                _matchesAiFilter)?.Transform2D.Pos;
        }

        if (unit.AI is not AiPlayerCommon ai)
            return null;

        var aim = (ai.CurrentAttackTarget ?? ai.CurrentGameTarget)?.Transform2D.Pos ?? ai.CurrentGameTargetPos;
        return aim.IsZero() ? null : aim;
    }
}

public class FcMonitorMoveInputMeta
{
    /// <summary>An entity that belongs to the player, directly or through other entities.</summary>
    public FsParamIndex Target;
    public FsParamIndex StoreIndex;

    /// <summary>Keeps the last direction when the input ends.</summary>
    public bool KeepVal = true;

    /// <summary>The interval at which a bot aims again. 0 for never.</summary>
    public int AiItvlMs;
    public FsPosParam AiPos = new();

    /// <summary>
    /// The layers in which a bot searches for targets if the owner is not a player character. The next three fields limit that search.
    /// </summary>
    public PhysicsLayer AiMask = PhysicsLayer.Unit;
    public CampCheckType AiCct = CampCheckType.EnemyCamp;
    public FsLengthParam AiRadius = new() { Len = 10_000_000 };
    public TargetFilterRes[] AiFilter = [];

    /// <summary>The maximum aiming error of bots with the highest level.</summary>
    [FixedRad] public long AiBiasMin;

    /// <summary>The maximum aiming error of bots with level 0.</summary>
    [FixedRad] public long AiBiasMax = 1_570_796;
}
