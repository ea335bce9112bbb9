/*
 * Stores one long for each entry of Meta.AttrTypes. Record and Restore go through the types in the
 * same order, so record[i] must belong to AttrTypes[i] in both.
 */
namespace Skirmish.Battle;

/// <summary>Records attributes. Restoring sets the recorded total as the new base value.</summary>
[ResMeta(typeof(ResAttrRecorder))]
public sealed class ComAttrRecorder : ComRecorder<ResAttrRecorder>
{
    protected override int RecordLen => Meta.AttrTypes.Length;

    protected override void Record(Entity entity, Span<long> record)
    {
        for (var i = 0; i < record.Length; i++)
            record[i] = entity.Attr.GetAttrValue(Meta.AttrTypes[i]);
    }

    protected override void Restore(Entity entity, ReadOnlySpan<long> record)
    {
        // A type for which GetAttr returns null is skipped, and the others are still restored.
        for (var i = 0; i < record.Length; i++)
            entity.Attr.GetAttr(Meta.AttrTypes[i], true)?.SetBaseValue(record[i], Entity);
    }
}

public class ResAttrRecorder : ResRecorder
{
    public AttrType[] AttrTypes = [];
}
