namespace Skirmish.Battle;

public class ResSlaveUnit : ResMetaGameUnit
{
    public long FollowMaxRadius = 7_000_000;
    public long FollowMinRadius = 5_000_000;
    /// <summary>Unused. Only kept for existing records.</summary>
    [ResId(typeof(BuffRes))] public uint LockTargetBuffId;
}
