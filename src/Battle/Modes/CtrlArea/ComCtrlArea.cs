namespace Skirmish.Battle;

/// <summary>
/// The area that both camps want. A camp that stands in it alone captures it; whoever holds it comes nearer to winning, but can't
/// finish while the other camp is there.
/// </summary>
[ResMeta(typeof(ResCtrlArea))]
[RequireCom(typeof(ComPhysics2D))]
public class ComCtrlArea : ComBase, IFrameUpdator
{
    /// <summary>As far as a camp gets while the area is contested: one step below all.</summary>
    public const long OverTimeRatio = FixedMath.One - 1;

    private const uint BothCamps = uint.MaxValue;

    private static readonly Predicate<Entity> IsPlayer = CheckIsPlayerEntity;

    /// <summary>The camp that took the area.</summary>
    public Action<uint>? AreaCtrlCallback;

    /// <summary>Of camp 1 and camp 2.</summary>
    public readonly CampInfo[] CampInfos = [new(), new()];

    private readonly List<EntityContactInfo> _contactPlayerEntityList = [];
    private ResCtrlArea _meta = null!;
    private int _stopOccupyTimeMs;

    /// <summary>How near a camp is to winning, and how many of its players are inside.</summary>
    public sealed class CampInfo
    {
        public long OccupyRatio;
        public int PlayerCount;
    }

    public long Radius => _meta.Raidus;

    /// <summary>The camp whose capture is under way, and how far it is.</summary>
    public uint CurrentOccupyCamp { get; private set; }
    public long CurrentOccupyRatio { get; private set; }

    /// <summary>The camp that is inside alone, 0 for none; all bits are set when both are.</summary>
    public uint CurrentOccupyingCamp => (CampInfos[0].PlayerCount > 0, CampInfos[1].PlayerCount > 0) switch
    {
        (true, true) => BothCamps,
        (true, false) => 1,
        (false, true) => 2,
        _ => 0,
    };

    public bool AnyPlayerInArea => CurrentOccupyingCamp != 0;

    /// <summary>Only the other camp's players keep the holder from winning.</summary>
    public bool IsOverTime =>
        Holder is { } holder && holder.OccupyRatio >= OverTimeRatio && OtherOf(holder).PlayerCount > 0;

    public bool IsFinish => CampInfos[0].OccupyRatio >= FixedMath.One || CampInfos[1].OccupyRatio >= FixedMath.One;

    // The area belongs to the camp of its entity.
    private CampInfo? Holder => InfoOf(Entity.CampId);

    public static bool CheckIsPlayerEntity(Entity entity) => entity is { Enabled: true, Unit: ComPlayerUnit };

    public bool CheckInArea(Entity entity) => CheckInArea(entity.Transform2D.Pos);

    public bool CheckInArea(Vector2d pos) => pos.SqrDistance(Entity.Transform2D.Pos) <= FixedMath.FixSquare(Radius);

    public void UpdateFrame()
    {
        FindPlayers();
        CountPlayers();
        switch (CurrentOccupyingCamp)
        {
            case 0:
                LoseCapture();
                break;
            case BothCamps:
                _stopOccupyTimeMs = 0;
                CountFight();
                break;
            case var camp:
                _stopOccupyTimeMs = 0;
                Capture(camp);
                break;
        }
        Control();
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        _meta = (ResCtrlArea)resMeta!;
        CurrentOccupyCamp = 0;
        CurrentOccupyRatio = 0;
        _stopOccupyTimeMs = 0;
        AreaCtrlCallback = null;
        _contactPlayerEntityList.Clear();
        foreach (var info in CampInfos)
            (info.OccupyRatio, info.PlayerCount) = (0, 0);
        (Entity.GameContext as ICtrlAreaMonitor)?.CtrlArea = this;
    }

    protected override void OnUninitialize()
    {
        (Entity.GameContext as ICtrlAreaMonitor)?.CtrlArea = null;
        _contactPlayerEntityList.Clear();
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);

    private void FindPlayers()
    {
        var players = Entity.GameContext.CollisionMgr.GetObjectsPosIncircle(
            Entity.Transform2D.Pos, Radius, 0, CampCheckType.All, (uint)PhysicsLayer.Unit, IsPlayer);
        EntityContactInfo.UpdateContactList(_contactPlayerEntityList, players);
        players.RecycleToObjectPool();
    }

    private void CountPlayers()
    {
        CampInfos[0].PlayerCount = CampInfos[1].PlayerCount = 0;
        foreach (var contact in _contactPlayerEntityList)
        {
            if (!contact.IsContact || contact.Entity.Value is not { } entity)
                continue;

            if (InfoOf(entity.CampId) is { } info)
                info.PlayerCount++;
            if (entity.OwnerPlayer?.Stat is not { } stat)
                continue;

            stat.ModeStat.CtrlArea_StayTimeMs += FrameSynchr.MsPerFrame;
            stat.EnsureMaxStat(Msg.CONDTYPE.AreaOccupy, (int)GameMode.CtrlArea, stat.ModeStat.CtrlArea_StayTimeMs / 1000);
        }
    }

    private void CountFight()
    {
        foreach (var contact in _contactPlayerEntityList)
        {
            if (contact.IsContact)
                contact.Entity.Value?.OwnerPlayer?.Stat.ModeStat.CtrlArea_FightTimeMs += FrameSynchr.MsPerFrame;
        }
    }

    private void Capture(uint camp)
    {
        if (CurrentOccupyCamp == 0)
        {
            if (camp == Entity.CampId)
                return;
            CurrentOccupyCamp = camp;
        }

        var step = GetStep(InfoOf(camp)!.PlayerCount);
        if (camp != CurrentOccupyCamp)
        {
            PushBack(step);
            return;
        }

        CurrentOccupyRatio = FixedMath.FixClamp01(CurrentOccupyRatio + step);
        if (CurrentOccupyRatio < FixedMath.One)
            return;

        CurrentOccupyCamp = 0;
        CurrentOccupyRatio = 0;
        if (camp == Entity.CampId)
            return;

        Entity.CampId = camp;
        AreaCtrlCallback?.Invoke(camp);
    }

    // A capture that nobody goes on with lasts a while.
    private void LoseCapture()
    {
        if (CurrentOccupyCamp == 0)
            return;

        _stopOccupyTimeMs += FrameSynchr.MsPerFrame;
        if (_stopOccupyTimeMs >= _meta.StopOccupyDelayMs)
            PushBack(GetStep(1));
    }

    private void PushBack(long step)
    {
        CurrentOccupyRatio = FixedMath.FixClamp01(CurrentOccupyRatio - step);
        if (CurrentOccupyRatio == 0)
            CurrentOccupyCamp = 0;
    }

    private void Control()
    {
        if (Holder is not { } holder)
            return;

        var contested = CurrentOccupyCamp != 0 || OtherOf(holder).PlayerCount > 0;
        var target = contested ? OverTimeRatio : FixedMath.One;
        if (holder.OccupyRatio < target)
            holder.OccupyRatio = Math.Min(target, holder.OccupyRatio + ShareOf(_meta.CtrlTimeMs));
    }

    /// <summary>More players capture faster, up to the last number that the record names.</summary>
    private long GetStep(int players) => ShareOf(_meta.OccupyTimeMs[Math.Min(players, _meta.OccupyTimeMs.Length) - 1]);

    private long ShareOf(int timeMs) => FixedMath.Quotient(FrameSynchr.MsPerFrame * FixedMath.One, timeMs);

    private CampInfo? InfoOf(uint camp) => camp is 1 or 2 ? CampInfos[camp - 1] : null;
    private CampInfo OtherOf(CampInfo info) => info == CampInfos[0] ? CampInfos[1] : CampInfos[0];
}
