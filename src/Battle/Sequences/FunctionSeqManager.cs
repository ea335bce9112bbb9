namespace Skirmish.Battle;

/// <summary>Starts the sequences of a battle, runs them each frame and keeps stopped ones for reuse.</summary>
public class FunctionSeqManager(GameContext context)
{
    public GameContext GameContext { get; private set; } = context;

    public void Initialize(GameContext context) => GameContext = context;
    public void Uninitialize() => throw new NotSupportedException("FunctionSeqManager.Uninitialize");

    /// <summary>None when there is no such record. Keep a handle: a stopped sequence is used again.</summary>
    public FunctionSeq? ExecFunctionSeq(uint resId, FsParam param, uint skinId) => throw new NotSupportedException("FunctionSeqManager.ExecFunctionSeq");

    public void UpdateFrame() => throw new NotSupportedException("FunctionSeqManager.UpdateFrame");
}
