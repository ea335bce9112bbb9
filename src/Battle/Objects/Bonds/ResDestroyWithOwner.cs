namespace Skirmish.Battle;

public class ResDestroyWithOwner
{
    public DwoTime DwoTime = DwoTime.OnOwnerDead;

    /// <summary>If false, units die as usual instead of disappearing at once.</summary>
    public bool Immediate = true;
}
