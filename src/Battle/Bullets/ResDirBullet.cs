namespace Skirmish.Battle;

public class ResDirBullet : ResMetaBullet
{
    public override BulletType BulletType => BulletType.Direction;
}
