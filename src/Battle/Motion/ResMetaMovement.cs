namespace Skirmish.Battle;

public class ResMetaMovement
{
    public long Speed = 1_000_000;
}
