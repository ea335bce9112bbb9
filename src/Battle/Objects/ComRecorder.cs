namespace Skirmish.Battle;

/// <summary>Remembers the last seconds of its entity or of its entity's owner, and can put it back to any moment of them.</summary>
public abstract class ComRecorder<TMeta> : ComBase, IFrameUpdator
    where TMeta : ResRecorder
{
    private readonly Action<ComGameUnit> _onRevive;
    private PoolObjectHandle<ComGameUnit> _unit;

    // A ring: the record after the newest one is the oldest.
    private long[] _records = [];
    private int _maxRecordCnt;
    private int _startIdx;
    private int _recordCnt;

    protected ComRecorder() => _onRevive = _ => Forget();

    protected TMeta Meta { get; private set; } = null!;

    /// <summary>How many numbers a record has.</summary>
    protected abstract int RecordLen { get; }

    private Entity? Recorded => Meta.Parent ? Entity.DirectOwner : Entity;

    /// <summary>Puts the entity back by so much time, or to the oldest record.</summary>
    public void RevertAttr(int timeOffset)
    {
        var back = Math.Min(_recordCnt, timeOffset / FrameSynchr.MsPerFrame);
        if (back >= 1 && Recorded is { } entity)
            Restore(entity, GetRecord(_recordCnt - back));
    }

    public void UpdateFrame()
    {
        if (Recorded is not { } entity)
            return;

        Record(entity, GetRecord(_recordCnt));
        if (_recordCnt < _maxRecordCnt)
            _recordCnt++;
        else
            _startIdx = (_startIdx + 1) % _maxRecordCnt;
    }

    protected abstract void Record(Entity entity, Span<long> record);
    protected abstract void Restore(Entity entity, ReadOnlySpan<long> record);

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        Meta = (TMeta)resMeta!;
        _maxRecordCnt = Math.Max(Meta.TimeMs / FrameSynchr.MsPerFrame, 1);
        if (_records.Length < _maxRecordCnt * RecordLen)
            _records = new long[_maxRecordCnt * RecordLen];

        Forget();
        _unit = Meta.ResetOnRevive ? Recorded?.Unit : null;
        _unit.Value?.ReviveCallback += _onRevive;
    }

    protected override void OnUninitialize()
    {
        _unit.Value?.ReviveCallback -= _onRevive;
        _unit = default;
        Meta = null!;
    }

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        Forget();
    }

    private void Forget() => _startIdx = _recordCnt = 0;

    /// <param name="age">Counts from the oldest record.</param>
    private Span<long> GetRecord(int age) => _records.AsSpan((_startIdx + age) % _maxRecordCnt * RecordLen, RecordLen);
}

public class ResRecorder
{
    /// <summary>Records the owner.</summary>
    public bool Parent;
    public int TimeMs = 5000;
    public bool ResetOnRevive = true;
}
