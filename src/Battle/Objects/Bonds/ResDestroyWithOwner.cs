namespace Skirmish.Battle;

public class ResDestroyWithOwner
{
    public DwoTime DwoTime = DwoTime.OnOwnerDead;

    /// <summary>Without it a unit dies first.</summary>
    public bool Immediate = true;
}
