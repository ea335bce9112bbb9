/*
 * Keeps a ring of the units that the owner unit has damaged, each with the frame of the hit.
 * OnDamange writes the records, and GetLastAttacker reads them from newest to oldest. The ring
 * only supplies indexes into _records, so the array must be at least as long as the ring's
 * capacity.
 */
namespace Skirmish.Battle;

/// <summary>Records which units its owner has damaged recently.</summary>
[ResMeta(typeof(ResAttackRecorder))]
public sealed class ComAttackRecorder : ComBase<ResAttackRecorder>
{
    private readonly ComGameUnit.DamageCallbackFunction _onDamage;
    private PoolObjectHandle<ComGameUnit> _unit;
    private ReocrdItem[] _records = [];
    private RecordRing _ring;

    public ComAttackRecorder() => _onDamage = OnDamange;

    /// <summary>The unit that the owner damaged last, among those still alive. Null if there is none within the recorded time.</summary>
    public ComGameUnit? GetLastAttacker()
    {
        // Example: 5000 ms at 50 ms per frame covers the last 100 frames.
        var oldest = FrameSynchr.CurrentFrame - Meta.MaxRecordTimeMs / FrameSynchr.MsPerFrame;
        for (var i = _ring.Count - 1; i >= 0; i--)
        {
            var record = _records[_ring[i]];
            // Frames only rise along the ring, so the remaining records are too old as well.
            if (record.Frame < oldest)
                return null;

            if (record.Unit.Value is { IsAlive: true } unit)
                return unit;
        }

        return null;
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        // At least one slot, because OnDamange stores every matching hit.
        var capacity = Math.Max(Meta.MaxRecordCnt, 1);
        _ring = new RecordRing(capacity);
        if (_records.Length < capacity)
            _records = new ReocrdItem[capacity];

        _unit = Entity.GetOwnerUnit();
        _unit.Value?.DamageCallback.Add(_onDamage);
    }

    protected override void OnUninitialize()
    {
        _unit.Value?.DamageCallback.Remove(_onDamage);
        _unit = default;
    }

    private void OnDamange(Entity? source, ComGameUnit target, ref AttackInfo atkInfo)
    {
        if (!GameCommon.Check(Meta.TgtType, target.UnitFlag))
            return;

        // Repeated hits on the same unit refresh its newest record instead of filling the ring:
        // hits on A, A, B, A take three slots.
        var isNewest = _ring.Count > 0 && _records[_ring[^1]].Unit.Value == target;
        var index = isNewest ? _ring[^1] : _ring.Add();
        _records[index] = new ReocrdItem(target, FrameSynchr.CurrentFrame);
    }

    private readonly record struct ReocrdItem(PoolObjectHandle<ComGameUnit> Unit, int Frame);
}
