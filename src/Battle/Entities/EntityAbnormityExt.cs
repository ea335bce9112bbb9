namespace Skirmish.Battle;

/// <summary>What an entity can do in its current states. The CheckSelf methods are for its own actions, the others for any cause.</summary>
public static class EntityAbnormityExt
{
    public static bool CheckCanMove(this EntityAbnormity a) => Allows(a, EntityAbnormityType.ForbidMove);
    public static bool CheckCanAttack(this EntityAbnormity a) => Allows(a, EntityAbnormityType.ForbidAttack);
    public static bool CheckCanSkill(this EntityAbnormity a) => Allows(a, EntityAbnormityType.ForbidSkill);

    public static bool CheckSelfCanMove(this EntityAbnormity a) => !a.Check(EntityAbnormityType.PauseMove) && a.CheckCanMove();
    public static bool CheckSelfCanAttack(this EntityAbnormity a) => !a.Check(EntityAbnormityType.PauseAttack) && a.CheckCanAttack();
    public static bool CheckSelfCanSkill(this EntityAbnormity a) => !a.Check(EntityAbnormityType.PauseSkill) && a.CheckCanSkill();

    private static bool Allows(EntityAbnormity a, EntityAbnormityType forbid) =>
        !a.Check(forbid) || a.Check(EntityAbnormityType.IgnoreCtrl);
}
