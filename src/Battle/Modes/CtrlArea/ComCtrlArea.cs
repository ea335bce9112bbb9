namespace Skirmish.Battle;

/// <summary>
/// The area that both camps want. A camp that stands in it alone captures it; whoever holds it comes nearer to winning, but can't
/// finish while the other camp is there.
/// </summary>
[ResMeta(typeof(ResCtrlArea))]
[RequireCom(typeof(ComPhysics2D))]
public class ComCtrlArea : ComBase<ResCtrlArea>, IFrameUpdator
{
    /// <summary>As far as a camp gets while the area is contested: one step below all.</summary>
    public const long OverTimeRatio = FixedMath.One - 1;

    /// <summary>The camp that took the area.</summary>
    public Action<uint>? AreaCtrlCallback;

    /// <summary>Of camp 1 and camp 2.</summary>
    public readonly CampInfo[] CampInfos = [new(), new()];

    private readonly PlayersAround _players = new();
    private int _stopOccupyTimeMs;

    /// <summary>How near a camp is to winning, and how many of its players are inside.</summary>
    public sealed class CampInfo
    {
        public long OccupyRatio;
        public int PlayerCount;
    }

    public long Radius => Meta.Raidus;

    /// <summary>The camp whose capture is under way, and how far it is.</summary>
    public uint CurrentOccupyCamp { get; private set; }
    public long CurrentOccupyRatio { get; private set; }

    /// <summary>The camp that is inside alone, 0 for none; all bits are set when both are.</summary>
    public uint CurrentOccupyingCamp => _players.Camp;

    public bool AnyPlayerInArea => CurrentOccupyingCamp != 0;

    /// <summary>Only the other camp's players keep the holder from winning.</summary>
    public bool IsOverTime =>
        Holder is { } holder && holder.OccupyRatio >= OverTimeRatio && OtherOf(holder).PlayerCount > 0;

    public bool IsFinish => CampInfos[0].OccupyRatio >= FixedMath.One || CampInfos[1].OccupyRatio >= FixedMath.One;

    // The area belongs to the camp of its entity.
    private CampInfo? Holder => InfoOf(Entity.CampId);

    public bool CheckInArea(Entity entity) => CheckInArea(entity.Transform2D.Pos);

    public bool CheckInArea(Vector2d pos) => pos.SqrDistance(Entity.Transform2D.Pos) <= FixedMath.FixSquare(Radius);

    public void UpdateFrame()
    {
        _players.UpdateCenters(Entity, Radius);
        for (var i = 0; i < CampInfos.Length; i++)
            CampInfos[i].PlayerCount = _players.Counts[i];

        var camp = CurrentOccupyingCamp;
        if (camp == 0)
            LoseCapture();
        else
            _stopOccupyTimeMs = 0;
        if (camp is 1 or 2)
            Capture(camp);
        Control();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        CurrentOccupyCamp = 0;
        CurrentOccupyRatio = 0;
        _stopOccupyTimeMs = 0;
        AreaCtrlCallback = null;
        _players.Clear();
        foreach (var info in CampInfos)
            (info.OccupyRatio, info.PlayerCount) = (0, 0);
        (Entity.GameContext as ICtrlAreaMonitor)?.CtrlArea = this;
    }

    protected override void OnUninitialize()
    {
        (Entity.GameContext as ICtrlAreaMonitor)?.CtrlArea = null;
        _players.Clear();
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);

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
        AreaCtrlCallback.Raise(camp);
    }

    // A capture that nobody goes on with lasts a while.
    private void LoseCapture()
    {
        if (CurrentOccupyCamp == 0)
            return;

        _stopOccupyTimeMs += FrameSynchr.MsPerFrame;
        if (_stopOccupyTimeMs >= Meta.StopOccupyDelayMs)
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
            holder.OccupyRatio = Math.Min(target, holder.OccupyRatio + ShareOf(Meta.CtrlTimeMs));
    }

    /// <summary>More players capture faster, up to the last number that the record names.</summary>
    private long GetStep(int players) => ShareOf(Meta.OccupyTimeMs[Math.Min(players, Meta.OccupyTimeMs.Length) - 1]);

    private long ShareOf(int timeMs) => FixedMath.Quotient(FrameSynchr.MsPerFrame * FixedMath.One, timeMs);

    private CampInfo? InfoOf(uint camp) => camp is 1 or 2 ? CampInfos[camp - 1] : null;
    private CampInfo OtherOf(CampInfo info) => info == CampInfos[0] ? CampInfos[1] : CampInfos[0];
}
