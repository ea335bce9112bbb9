namespace Skirmish.Battle;

[Flags]
public enum RotateFlipFlag
{
    None = 0,
    Rotate = 3,
    FlipX = 4,
    FlipY = 8,
}
