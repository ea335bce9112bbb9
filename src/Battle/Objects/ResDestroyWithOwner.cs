namespace Skirmish.Battle;

public class ResDestroyWithOwner
{
    public DwoTime DwoTime = DwoTime.OnOwnerDead;
    public bool Immediate = true;
}
