namespace Skirmish.Battle;

/// <content>Temporary changes of the layers that the main collider detects.</content>
public partial class ComPhysics2D
{
    private readonly List<LayerChangeInfo> _targetMaskChanges = new(InitialCapacity.Small);

    private PhysicsLayer ConfiguredTargetMask => Meta.TargetMask | Meta.TargetCMask;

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

    /// <summary>
    /// Number of requests to detect the layer minus the number of requests to ignore it. The configured mask counts as one request.
    /// </summary>
    public int GetCategoryCount(PhysicsLayer mask)
    {
        var count = (ConfiguredTargetMask & mask) != 0 ? 1 : 0;
        foreach (var change in _targetMaskChanges)
        {
            if ((change.Mask & mask) != 0)
                count += change.Add ? 1 : -1;
        }

        return count;
    }

    // Removals take precedence over additions, regardless of their order.
    private void RefreshTargetMask()
    {
        var added = ConfiguredTargetMask;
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
