namespace Skirmish.Battle;

public enum DirMode
{
    None,
    Rotate,
    FlipX,
    RotateFlip,
}
