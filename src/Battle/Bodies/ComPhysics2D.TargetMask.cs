namespace Skirmish.Battle;

/// <content>Temporary changes of the layers that the main collider detects.</content>
public partial class ComPhysics2D
{
    private readonly List<LayerChangeInfo> _targetMaskChanges = new(InitialCapacity.Small);

    private PhysicsLayer ConfiguredTargets => Meta.TargetMask | Meta.TargetCMask;

    /// <summary>
    /// Adds or removes target layers of the main collider until <see cref="RevertTargetMask"/> with the same arguments.
    /// </summary>
    public void ModifyTargetMask(bool add, PhysicsLayer mask)
    {
        _targetMaskChanges.Add(new LayerChangeInfo(add, mask));
        RefreshTargetMask();
    }

    public void RevertTargetMask(bool add, PhysicsLayer mask)
    {
        if (_targetMaskChanges.Remove(new LayerChangeInfo(add, mask)))
            RefreshTargetMask();
    }

    /// <summary>How many causes want the layer to be detected, less those that do not.</summary>
    public int GetCategoryCount(PhysicsLayer mask)
    {
        var count = (ConfiguredTargets & mask) != 0 ? 1 : 0;
        foreach (var change in _targetMaskChanges)
        {
            if ((change.Mask & mask) != 0)
                count += change.Add ? 1 : -1;
        }

        return count;
    }

    // A removed layer stays removed whatever is added, and in whatever order.
    private void RefreshTargetMask()
    {
        var added = ConfiguredTargets;
        var removed = PhysicsLayer.None;
        foreach (var change in _targetMaskChanges)
        {
            if (change.Add)
                added |= change.Mask;
            else
                removed |= change.Mask;
        }

        var target = added & ~removed;
        if ((uint)target == MainCollider.TargetMask)
            return;

        MainCollider.TargetMask = (uint)target;
        MainCollider.TargetCMask = (uint)(target & Meta.TargetCMask);
        MainCollider.SetDirty();
    }
}
