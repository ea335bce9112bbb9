namespace Skirmish.Battle;

[Flags]
public enum BulletFlag
{
    None = 0,
    DontDestroyOnHit = 1,
    HitThroughBlock = 2,
    BlockBullet = 4,
    OnlyHitTarget = 8,
    MoveWithOwner = 16,
    DestroyTerrain = 32,
    AdjustExplodePos = 64,
}
