// Unreachable: models show their side only by colour
namespace Skirmish.Client;

/// <summary>Replaces attachments of a skeleton for each side.</summary>
public sealed class SpineAttachmentColorizer : SkeletonCampColorizer
{
    public SpineAttachment[] Attachs = [];

    protected override void Show(Skeleton skeleton)
    {
        foreach (var entry in Attachs)
        {
            if (entry.AttachNames.Length == 0)
                continue;
            var name = entry.AttachNames[Math.Min(entry.AttachNames.Length - 1, _campIdx)];
            skeleton.SetAttachment(entry.Slot, name == "" ? null : name);
        }
        Sr!.MeshDirty = true;
    }

    [TemplatePart]
    public sealed class SpineAttachment
    {
        public string Slot = "";

        /// <summary>For the own side, the enemy and neutral entities. An empty name removes the attachment.</summary>
        public string[] AttachNames = [];
    }
}
