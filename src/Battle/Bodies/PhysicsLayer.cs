namespace Skirmish.Battle;

[Flags]
public enum PhysicsLayer : uint
{
    None = 0,
    Block = 1,
    Unit = 2,
    Bullet = 4,

    /// <summary>Items that disappear when a player touches them. Bots walk over them to collect them.</summary>
    Collection = 8,
    Ground = 16,
    Hole = 32,
    BulletBlock = 64,
    Shield = 128,
    Bush = 256,
    GamePlay = 512,
    MapObj = 1024,
    Body = 2048,
    GroundObj = 4096,
    All = 0xFFFFFFFF,
}
