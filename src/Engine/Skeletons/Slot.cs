namespace Skirmish.Engine;

public sealed class Slot(SlotData data, Bone bone)
{
    public SlotData Data => data;
    public Bone Bone => bone;

    public Color Color { get; set; }

    public RegionAttachment? Attachment { get; set; }

    /// <summary>Hides the slot whatever the animations put into it.</summary>
    public bool Visable { get; set; } = true;

    /// <summary>None while the slot is hidden.</summary>
    public RegionAttachment? VisableAttachment => Visable ? Attachment : null;
}
