namespace Skirmish.Battle;

public class ResDestroyWithOwner
{
    public DwoTime DwoTime = DwoTime.OnOwnerDead;

    /// <summary>If false, units play their death first.</summary>
    public bool Immediate = true;
}
