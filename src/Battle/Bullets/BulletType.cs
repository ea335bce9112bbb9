namespace Skirmish.Battle;

public enum BulletType
{
    None,
    Unit,
    Pos,
    Direction,
}
