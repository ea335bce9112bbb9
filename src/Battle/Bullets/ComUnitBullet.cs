namespace Skirmish.Battle;

/// <summary>A bullet that is sent after a unit.</summary>
[BulletType(BulletType.Unit)]
public abstract class ComUnitBullet : ComBullet;
