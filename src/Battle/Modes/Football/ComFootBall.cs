namespace Skirmish.Battle;

/// <summary>A ball that players push. It records who has touched it, and destroys itself in a hole.</summary>
[ResMeta(typeof(ResMetaFootBall))]
[RequireCom(typeof(ComTransform2D), typeof(ComPhysics2D))]
public class ComFootBall : ComBase<ResMetaFootBall>, IFrameUpdator
{
    private const int ScoreItvlMs = 1000;
    private const float DestroyEffectTime = 2;

    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onPosChange;

    /// <summary>One entry per player, in the order of their first touches.</summary>
    private readonly List<KickInfo> _kickInfos = [];

    public ComFootBall() => _onPosChange = OnPosChange;

    /// <summary>A player's last touch, and the last touch for which the player got score.</summary>
    public struct KickInfo
    {
        public uint PlayerId;
        public int LastKickFrame;
        public int LastScoreFrame;

        /// <summary>True if the ball was touched by another entity of the player instead of the player's character.</summary>
        public bool BeUsedSkill;
    }

    public uint GetLastKickPlayerId() => GetLastKickInfo().PlayerId;

    /// <summary>The last touch by any player. The player id is 0 if there was none.</summary>
    public KickInfo GetLastKickInfo() => GetLastKickInfo(0, 0);

    public uint GetLastKickPlayerId(int fromFrame, uint campId) => GetLastKickInfo(fromFrame, campId).PlayerId;

    /// <summary>The last touch since <paramref name="fromFrame"/> by a player of the camp. 0 for any camp.</summary>
    public KickInfo GetLastKickInfo(int fromFrame, uint campId)
    {
        KickInfo last = default;
        foreach (var kick in _kickInfos)
        {
            if (kick.LastKickFrame >= Math.Max(fromFrame, last.LastKickFrame) && (campId == 0 || CampOf(kick) == campId))
                last = kick;
        }
        return last;
    }

    public void UpdateFrame()
    {
        var map = Entity.GameContext.Map;
        var body = Entity.Physics2D!;
        var mask = map.GetTerrainMask(Entity.Transform2D.Pos);
        if ((mask & PhysicsLayer.Hole) != 0)
        {
            (Entity.GameContext as FootballModeContext)?.OnBallOutOfBound(this);
            DestroyBall();
            return;
        }

        if ((mask & PhysicsLayer.Block) != 0 && (body.MainCollider.TargetMask & (uint)PhysicsLayer.Block) != 0)
        {
            var freePos = map.FindNearestPos(Entity.Transform2D.Pos, map.NoBlock, body.Radius);
            Entity.Transform2D.SetPosition(freePos, TransformType.Collision, null);
        }

        foreach (var entity in body.MainCollider.GetContactObjects<Entity>())
            UpdateKicker(entity);
    }

    /// <summary>Records a touch by the entity's player.</summary>
    public void UpdateKicker(Entity? entity)
    {
        if (entity?.OwnerPlayer is not { } player)
            return;

        var index = IndexOf(player.ID);
        var kick = index >= 0 ? _kickInfos[index] : new() { PlayerId = player.ID };
        var frame = FrameSynchr.CurrentFrame;
        kick.LastKickFrame = frame;
        kick.BeUsedSkill = entity != player.RoleEntity;
        if (FrameSynchr.MsSince(kick.LastScoreFrame) >= ScoreItvlMs)
        {
            kick.LastScoreFrame = frame;
            player.Stat.ModeStat.Football_KickTimeMs += ScoreItvlMs;
        }

        if (index >= 0)
            _kickInfos[index] = kick;
        else
            _kickInfos.Add(kick);
    }

    public void DestroyBall()
    {
        BattleHost.View.Effect(new EffectCall(Meta.DestroyEffect, Entity.SkinId, DestroyEffectTime)
        {
            Pos = Entity.Transform2D.Pos,
            Clip = true,
        });
        Entity.DestroySelf();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _kickInfos.Clear();
        Entity.Transform2D.PosChangeDelg += _onPosChange;
    }

    protected override void OnUninitialize()
    {
        Entity.Transform2D.PosChangeDelg -= _onPosChange;
        _kickInfos.Clear();
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);

    // If an entity causes a movement of the ball, this counts as a touch.
    private void OnPosChange(Vector2d pos, Vector2d delta, TransformType type, object? causer) => UpdateKicker(causer as Entity);

    private int IndexOf(uint playerId)
    {
        for (var i = 0; i < _kickInfos.Count; i++)
        {
            if (_kickInfos[i].PlayerId == playerId)
                return i;
        }
        return -1;
    }

    private uint CampOf(KickInfo kick) => Entity.GameContext.PlayerMgr.GetPlayer(kick.PlayerId)?.CampId ?? 0;
}
