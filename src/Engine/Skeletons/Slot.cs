namespace Skirmish.Engine;

/// <summary>A slot of a skeleton, with its current part and color.</summary>
public sealed class Slot(SlotData data, Bone bone)
{
    public SlotData Data => data;
    public Bone Bone => bone;

    public Color Color { get; set; }

    public RegionAttachment? Attachment { get; set; }

    /// <summary>If set, it is drawn instead of <see cref="Attachment"/>, independent of the animations.</summary>
    public RegionAttachment? Replacement { get; set; }

    /// <summary>If false, the slot is hidden, independent of the animations.</summary>
    public bool Visable { get; set; } = true;

    /// <summary>Null while the slot is hidden.</summary>
    public RegionAttachment? VisableAttachment => Visable ? Replacement ?? Attachment : null;
}
