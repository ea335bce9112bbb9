namespace Skirmish.Battle;

public enum AttrStrategy
{
    Normal,
    Dynamic,
}
