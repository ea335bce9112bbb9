namespace Skirmish.Battle;

public class ResTraceBullet : ResMetaBullet
{
    public long TraceDist;
    public long SpeedInc;
    
    public override BulletType BulletType => BulletType.Unit;
}
