namespace Skirmish.Battle;

public enum BornPointShape
{
    Rect,
    Circle,
}
