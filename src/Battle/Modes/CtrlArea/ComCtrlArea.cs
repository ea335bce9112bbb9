namespace Skirmish.Battle;

/// <summary>
/// The area that both camps want to control. A camp captures it while only its own players are inside. The camp that holds it approaches
/// victory, but cannot win while enemies are inside.
/// </summary>
[ResMeta(typeof(ResCtrlArea))]
[RequireCom(typeof(ComPhysics2D))]
public class ComCtrlArea : ComBase<ResCtrlArea>, IFrameUpdator
{
    /// <summary>The maximum progress while the area is contested, just below 100%.</summary>
    public const long OverTimeRatio = FixedMath.One - 1;

    /// <summary>Raised with the camp that has captured the area.</summary>
    public Action<uint>? AreaCtrlCallback;

    /// <summary>The state of camp 1 and camp 2.</summary>
    public readonly CampInfo[] CampInfos = [new(), new()];

    private readonly NearbyPlayers _players = new();
    private int _stopOccupyTimeMs;

    /// <summary>A camp's progress towards victory, and the number of its players in the area.</summary>
    public sealed class CampInfo
    {
        public long OccupyRatio;
        public int PlayerCount;
    }

    public long Radius => Meta.Raidus;

    /// <summary>The camp that is capturing the area, and its progress.</summary>
    public uint CurrentOccupyCamp { get; private set; }
    public long CurrentOccupyRatio { get; private set; }

    /// <summary>The only camp that has players inside. 0 for none, <see cref="NearbyPlayers.BothCamps"/> for both.</summary>
    public uint CurrentOccupyingCamp => _players.Camp;

    public bool AnyPlayerInArea => CurrentOccupyingCamp != 0;

    /// <summary>True if only players of the other camp prevent the holder from winning.</summary>
    public bool IsOverTime =>
        Holder is { } holder && holder.OccupyRatio >= OverTimeRatio && GetOpponent(holder).PlayerCount > 0;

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
            DecayCapture();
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
            ReduceCapture(step);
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

    // The progress of an interrupted capture only decreases after a delay.
    private void DecayCapture()
    {
        if (CurrentOccupyCamp == 0)
            return;

        _stopOccupyTimeMs += FrameSynchr.MsPerFrame;
        if (_stopOccupyTimeMs >= Meta.StopOccupyDelayMs)
            ReduceCapture(GetStep(1));
    }

    private void ReduceCapture(long step)
    {
        CurrentOccupyRatio = FixedMath.FixClamp01(CurrentOccupyRatio - step);
        if (CurrentOccupyRatio == 0)
            CurrentOccupyCamp = 0;
    }

    private void Control()
    {
        if (Holder is not { } holder)
            return;

        var contested = CurrentOccupyCamp != 0 || GetOpponent(holder).PlayerCount > 0;
        var target = contested ? OverTimeRatio : FixedMath.One;
        if (holder.OccupyRatio < target)
            holder.OccupyRatio = Math.Min(target, holder.OccupyRatio + GetFrameProgress(Meta.CtrlTimeMs));
    }

    /// <summary>The speed increases with the number of players, up to the last entry in the record.</summary>
    private long GetStep(int players) => GetFrameProgress(Meta.OccupyTimeMs[Math.Min(players, Meta.OccupyTimeMs.Length) - 1]);

    private long GetFrameProgress(int timeMs) => FixedMath.Quotient(FrameSynchr.MsPerFrame * FixedMath.One, timeMs);

    private CampInfo? InfoOf(uint camp) => camp is 1 or 2 ? CampInfos[camp - 1] : null;
    private CampInfo GetOpponent(CampInfo info) => info == CampInfos[0] ? CampInfos[1] : CampInfos[0];
}
