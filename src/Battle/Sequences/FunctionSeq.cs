namespace Skirmish.Battle;

/// <summary>One running sequence: lines of clips over a blackboard that it shares with its starter.</summary>
public partial class FunctionSeq : IFrameUpdator, IVersionObject
{
    public Action? GroupUpdateCallback;
    public readonly List<FunctionClipLine> ClipLines = [];
    public FunctionClipGroup[] Groups = [];
    public readonly FunctionClipGroup DefaultGroup = new() { Enable = true };
    public readonly FuncExtInfo FnExtInfo = new();

    /// <summary>Grows when the sequence is retired.</summary>
    public uint PoolVersion { get; set; }
    public uint ResId => throw new NotSupportedException("FunctionSeq.ResId");
    public uint SkinId { get; private set; }
    public FsParam Param { get; private set; } = null!;
    public GameContext Context { get; private set; } = null!;
    public bool Running { get; private set; }

    /// <summary>Simulated milliseconds since the start.</summary>
    public int CurrentRealTimeMs { get; private set; }

    /// <summary>The same, stretched by the time scale.</summary>
    public int CurrentLogicTimeMs => throw new NotSupportedException("FunctionSeq.CurrentLogicTimeMs");
    public long TimeScale { get; private set; }

    public void Initialize(FunctionSeqRes res, GameContext context) => throw new NotSupportedException("FunctionSeq.Initialize");
    public void Uninitialize() => throw new NotSupportedException("FunctionSeq.Uninitialize");
    public void Start(FsParam param, uint skinId) => throw new NotSupportedException("FunctionSeq.Start");
    public void Stop() => throw new NotSupportedException("FunctionSeq.Stop");
    public void UpdateFrame() => throw new NotSupportedException("FunctionSeq.UpdateFrame");

    public void SetTimeScale(long scale) => throw new NotSupportedException("FunctionSeq.SetTimeScale");
    public void ModifyTime(int deltaMs) => throw new NotSupportedException("FunctionSeq.ModifyTime");

    public FunctionClipGroup? GetGroup(int groupId) => throw new NotSupportedException("FunctionSeq.GetGroup");
    public void SetGroupState(int groupId, bool enable) => throw new NotSupportedException("FunctionSeq.SetGroupState");
    public void TriggerClip(int groupId) => throw new NotSupportedException("FunctionSeq.TriggerClip");
}
