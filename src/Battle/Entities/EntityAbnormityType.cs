namespace Skirmish.Battle;

public enum EntityAbnormityType
{
    None,
    ForbidMove,
    ForbidAttack,
    ForbidSkill,
    ForbidNormalBuff,
    IgnoreDamage,
    ForbidSelection,
    IgnoreCollision,
    Invisable,
    Hidden,
    Expose,
    IgnoreCtrl,
    PauseMove,
    PauseAttack,
    PauseSkill,
    ForbidInteraction,
    AvoidBeAttack,
    Count,
}
