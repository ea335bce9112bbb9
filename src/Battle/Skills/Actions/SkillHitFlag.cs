namespace Skirmish.Battle;

[Flags]
public enum SkillHitFlag
{
    None = 0,
    OnlyHitTarget = 1,
    SuicideOnHit = 2,
    SuicideOnMissTarget = 4,
}
