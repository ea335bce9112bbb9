namespace Skirmish.Battle;

/// <summary>Starts and updates the sequences of a battle, and keeps stopped ones for reuse.</summary>
public class FunctionSeqManager
{
    private const int MaxNewSequences = 1000;

    private readonly List<FunctionSeq> _running = new(InitialCapacity.Large);
    private readonly KeyedPool<uint, FunctionSeq> _idle;
    private bool _isEnding;

    // The maximum number of running sequences. Only limited during the update.
    private int _maxCount = int.MaxValue;

    public FunctionSeqManager(GameContext context)
    {
        GameContext = context;
        _idle = new(Create);
    }

    public GameContext GameContext { get; private set; }

    /// <summary>Includes sequences that have stopped in this frame.</summary>
    public IReadOnlyList<FunctionSeq> Running => _running;

    public void Initialize(GameContext context) => (GameContext, _isEnding) = (context, false);

    public void Uninitialize()
    {
        // Ignore sequences that are started by the end of others, because the battle is over.
        _isEnding = true;
        foreach (var sequence in _running)
            sequence.Uninitialize();

        foreach (var sequence in _idle.All)
            sequence.Uninitialize();

        _running.Clear();
        _idle.Clear();
        GameContext = null!;
    }

    /// <summary>
    /// Starts a sequence. Returns null if there is no such record. Keep only a handle to the result, because stopped sequences are reused.
    /// The sequence takes ownership of the blackboard, so do not keep a reference to that either.
    /// </summary>
    public FunctionSeq? ExecFunctionSeq(uint resId, FsParam param, uint skinId)
    {
        using var nesting = new RecursionGuard();
        if (_isEnding || nesting.TooDeep || _running.Count >= _maxCount || _idle.Take(resId) is not { } sequence)
        {
            param.Recycle();
            return null;
        }

        _running.Add(sequence);
        sequence.Start(param, skinId);
        return sequence;
    }

    /// <summary>Creates instances of the sequence in advance.</summary>
    public void Reserve(uint resId, int count) => _idle.Reserve(resId, count);

    /// <summary>Starts the sequence that reacts to a hit. Does nothing if <paramref name="resId"/> is 0.</summary>
    public void ExecHitSeq(uint resId, Entity? owner, Entity? source, Entity? target, Entity? attacker, long damage)
    {
        if (resId == 0)
            return;

        var param = FsParam.Alloc();
        param.SetEntity(0, owner);
        param.SetEntity(1, source);
        param.SetEntity(2, target);
        param.SetEntity(3, attacker);
        param.SetLong(0, damage);
        ExecFunctionSeq(resId, param, owner?.SkinId ?? 0);
    }

    /// <summary>Sequences that are started during the update run their first frame immediately.</summary>
    public void UpdateFrame()
    {
        var stopped = false;
        _maxCount = _running.Count + MaxNewSequences;
        for (var i = 0; i < _running.Count; i++)
        {
            if (_running[i].Running)
                _running[i].UpdateFrame();
            else
                stopped = true;
        }

        if (_running.Count >= _maxCount)
            Log.Error("Infinite loop: sequences start each other in their first frame.");

        _maxCount = int.MaxValue;
        if (stopped)
            RetireStopped();
    }

    private FunctionSeq? Create(uint resId)
    {
        if (ResMetaManager<FunctionSeqRes>.Instance.GetRes(resId) is not { } res)
            return null;

        var sequence = new FunctionSeq();
        sequence.Initialize(res, GameContext);
        return sequence;
    }

    private void RetireStopped()
    {
        var runningCount = 0;
        for (var i = 0; i < _running.Count; i++)
        {
            var sequence = _running[i];
            if (sequence.Running)
            {
                _running[runningCount++] = sequence;
                continue;
            }

            sequence.Retire();
            _idle.Return(sequence.ResId, sequence);
        }

        _running.RemoveRange(runningCount, _running.Count - runningCount);
    }
}
