namespace Skirmish.Battle;

/// <summary>Starts the sequences of a battle, runs them each frame and keeps stopped ones for reuse.</summary>
public class FunctionSeqManager
{
    private readonly List<FunctionSeq> _running = new(InitialCapacity.Large);
    private readonly KeyedPool<uint, FunctionSeq> _idle;
    private bool _isEnding;

    public FunctionSeqManager(GameContext context)
    {
        GameContext = context;
        _idle = new(Create);
    }

    public GameContext GameContext { get; private set; }

    /// <summary>With those that ended in this frame.</summary>
    public IReadOnlyList<FunctionSeq> Running => _running;

    public void Initialize(GameContext context) => (GameContext, _isEnding) = (context, false);

    public void Uninitialize()
    {
        // What an end would start has no battle to run in any more.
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
    /// None when there is no such record. Keep a handle: a stopped sequence is used again. The blackboard goes over to the
    /// sequence: read it only there.
    /// </summary>
    public FunctionSeq? ExecFunctionSeq(uint resId, FsParam param, uint skinId)
    {
        using var nesting = new EffectNesting();
        if (_isEnding || nesting.TooDeep || _idle.Take(resId) is not { } sequence)
        {
            param.Recycle();
            return null;
        }

        _running.Add(sequence);
        sequence.Start(param, skinId);
        return sequence;
    }

    /// <summary>Has so many of the sequence wait.</summary>
    public void Reserve(uint resId, int count) => _idle.Reserve(resId, count);

    /// <summary>Answers a hit: by whom and on whom it was, and who is behind it. 0 is no answer.</summary>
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

    /// <summary>Sequences that are started by others on the way get their first frame at once.</summary>
    public void UpdateFrame()
    {
        var stopped = false;
        for (var i = 0; i < _running.Count; i++)
        {
            if (_running[i].Running)
                _running[i].UpdateFrame();
            else
                stopped = true;
        }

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
        var kept = 0;
        for (var i = 0; i < _running.Count; i++)
        {
            var sequence = _running[i];
            if (sequence.Running)
            {
                _running[kept++] = sequence;
                continue;
            }

            sequence.Retire();
            _idle.Return(sequence.ResId, sequence);
        }

        _running.RemoveRange(kept, _running.Count - kept);
    }
}
