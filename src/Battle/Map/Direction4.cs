namespace Skirmish.Battle;

public enum Direction4
{
    Right,
    Up,
    Left,
    Down,
}
