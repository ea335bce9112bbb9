namespace Skirmish.Battle;

public enum BuffType
{
    Default,
    Positive,
    Negative,
}
