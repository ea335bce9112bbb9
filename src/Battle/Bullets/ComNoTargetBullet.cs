namespace Skirmish.Battle;

/// <summary>A bullet that is moved and ended by other components.</summary>
[BulletType(BulletType.None)]
public sealed class ComNoTargetBullet : ComBullet;
