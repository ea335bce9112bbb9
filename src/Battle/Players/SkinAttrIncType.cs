namespace Skirmish.Battle;

public enum SkinAttrIncType
{
    Unknown,
    HP,
    Attack,
    MoveSpeed,
    Range,
    AttackSpeed,
    HPRec,
    EnergyRec,
    Mitigation,
}
