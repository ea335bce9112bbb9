namespace Skirmish.Client;

/// <summary>Replaces the attachment of a skeleton slot.</summary>
public sealed class BemSetAttachment : BuffEffectModifier
{
    public string SlotName = "";
    public string Attachment = "";

    private string? _oldAttach;

    public override void OnInitModel()
    {
        if (!Performer.Cache.Csc || Performer.Cache.Csc.SpineAnim.Skeleton?.FindSlot(SlotName) is not { } slot)
            return;

        _oldAttach = slot.Attachment?.Name;
        Performer.Cache.Csc.SetAttachment(SlotName, Attachment);
    }

    public override void OnUninitModel()
    {
        if (Performer.Cache.Csc)
            Performer.Cache.Csc.SetAttachment(SlotName, _oldAttach);
    }
}
