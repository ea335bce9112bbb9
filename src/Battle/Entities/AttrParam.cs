namespace Skirmish.Battle;

public enum AttrParam
{
    Base = 0,
    AddRatio1 = 1,
    Add1 = 2,
    Mul1 = 3,
    Min = 10,
    Max = 11,
}
