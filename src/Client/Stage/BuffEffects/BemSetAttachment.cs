/*
 * Sets the attachment on each model that the entity gets and passes null for the same slot when it
 * goes, if the cache holds a skeleton controller.
 */
namespace Skirmish.Client;

/// <summary>Replaces the attachment of a skeleton slot.</summary>
public sealed class BemSetAttachment : BuffEffectModifier
{
    public string SlotName = "";
    public string Attachment = "";

    public override void OnInitModel() => Replace(Attachment);
    public override void OnUninitModel() => Replace(null);

    private void Replace(string? attachment)
    {
        if (Performer.Cache.Csc)
            Performer.Cache.Csc.ReplaceAttachment(SlotName, attachment);
    }
}
