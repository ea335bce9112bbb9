namespace Skirmish.Battle;

/// <summary>Records the last seconds of its entity or of the owner, and can restore the state of any recorded frame.</summary>
public abstract class ComRecorder<TMeta> : ComBase<TMeta>, IFrameUpdator
    where TMeta : ResRecorder, new()
{
    private readonly Action<ComGameUnit> _onRevive;
    private PoolObjectHandle<ComGameUnit> _unit;
    private long[] _records = [];
    private RecordRing _ring;

    protected ComRecorder() => _onRevive = _ => _ring.Clear();

    /// <summary>The number of values in a record.</summary>
    protected abstract int RecordLen { get; }

    private Entity? RecordedEntity => Meta.Parent ? Entity.DirectOwner : Entity;

    /// <summary>Restores the state of <paramref name="timeOffset"/> milliseconds ago, or the oldest record.</summary>
    public void RevertAttr(int timeOffset)
    {
        var framesAgo = Math.Min(_ring.Count, timeOffset / FrameSynchr.MsPerFrame);
        if (framesAgo >= 1 && RecordedEntity is { } entity)
            Restore(entity, GetRecord(_ring[^framesAgo]));
    }

    public void UpdateFrame()
    {
        if (RecordedEntity is { } entity)
            Record(entity, GetRecord(_ring.Add()));
    }

    protected abstract void Record(Entity entity, Span<long> record);
    protected abstract void Restore(Entity entity, ReadOnlySpan<long> record);

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        var capacity = Math.Max(Meta.TimeMs / FrameSynchr.MsPerFrame, 1);
        _ring = new RecordRing(capacity);
        if (_records.Length < capacity * RecordLen)
            _records = new long[capacity * RecordLen];

        _unit = Meta.ResetOnRevive ? RecordedEntity?.Unit : null;
        _unit.Value?.ReviveCallback += _onRevive;
    }

    protected override void OnUninitialize()
    {
        _unit.Value?.ReviveCallback -= _onRevive;
        _unit = default;
    }

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        _ring.Clear();
    }

    private Span<long> GetRecord(int index) => _records.AsSpan(index * RecordLen, RecordLen);
}

public class ResRecorder
{
    /// <summary>Records the owner instead of the entity itself.</summary>
    public bool Parent;
    public int TimeMs = 5000;
    public bool ResetOnRevive = true;
}
