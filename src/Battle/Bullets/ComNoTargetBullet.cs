namespace Skirmish.Battle;

/// <summary>A bullet that others move and end.</summary>
[BulletType(BulletType.None)]
public sealed class ComNoTargetBullet : ComBullet;
