namespace Skirmish.Client;

/// <content>Shows and hides skeleton slots for front or back view and for the current weapon.</content>
public sealed partial class CharacterSpineCtrl
{
    private const float NodeDepth = 0.01f;

    private readonly HashSet<string> _hiddenBones = [];

    private SlotFlag Hidden =>
        (Front ? SlotFlag.Back : SlotFlag.Front) | (WeaponIndex == 0 ? SlotFlag.Weapon2 : SlotFlag.Weapon1);

    public void SetSlotVisable(string slotName, bool visable)
    {
        if (Skeleton?.FindSlot(slotName) is { } slot)
            Show(slot, visable);
    }

    /// <summary>Hides all slots of a bone, or shows those that belong to the current view and weapon.</summary>
    public void SetBoneSlotsVisable(string boneName, bool visable)
    {
        if (visable)
            _hiddenBones.Remove(boneName);
        else
            _hiddenBones.Add(boneName);

        foreach (var slot in Skeleton?.Slots ?? [])
        {
            if (slot.Bone.Data.Name == boneName)
                Show(slot, visable);
        }

        if (!visable)
            return;
        RefreshFront();
        RefreshWeapon();
    }

    /// <summary>Shows an attachment in a slot, whatever the animations show there. Null ends this.</summary>
    public void ReplaceAttachment(string slotName, string? attachment)
    {
        if (Skeleton is not { } skeleton || skeleton.FindSlotIndex(slotName) is not (>= 0 and var slot))
            return;

        skeleton.Slots[slot].Replacement = attachment == null ? null : skeleton.GetAttachment(slot, attachment);
        SpineAnim.MeshDirty = true;
    }

    /// <summary>Undoes all changes by the previous user of the pooled model.</summary>
    private void ResetSlots()
    {
        if (Skeleton is not { } skeleton)
            return;

        _hiddenBones.Clear();
        skeleton.SetToSetupPose();
        foreach (var slot in skeleton.Slots)
            Show(slot, visable: true);
        SpineAnim.MeshDirty = true;
        RefreshFront();
        RefreshWeapon();
    }

    private void RefreshFront()
    {
        if (Skeleton is { } skeleton)
            Apply(SlotParseInfo.Get(skeleton.Data).FrontBackSlots);
        foreach (var node in FrontBackNode)
            node.LocalPosition = node.LocalPosition with { Z = Front ? -NodeDepth : NodeDepth };
    }

    private void RefreshWeapon()
    {
        if (Skeleton is { } skeleton)
            Apply(SlotParseInfo.Get(skeleton.Data).WeaponSlots);
    }

    private void Apply(List<SlotFlagInfo> slots)
    {
        foreach (var (index, flag) in slots)
        {
            var slot = Skeleton!.Slots[index];
            Show(slot, (flag & Hidden) == 0 && !_hiddenBones.Contains(slot.Bone.Data.Name));
        }
    }

    private void Show(Slot slot, bool visable)
    {
        if (slot.Visable == visable)
            return;
        slot.Visable = visable;
        SpineAnim.MeshDirty = true;
    }
}
