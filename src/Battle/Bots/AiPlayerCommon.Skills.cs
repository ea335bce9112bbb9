namespace Skirmish.Battle;

/// <content>Skills. The same random number decides whether a skill is cast and at which slot the search starts.</content>
public partial class AiPlayerCommon
{
    private int _skillCastCheckCounter;

    /// <summary>Aiming error: 1.0 at level 0, 0 at <see cref="AiPlayer.MaxAiLevel"/>.</summary>
    private long AimBias => (MaxAiLevel - Level) * FixedMath.One / MaxAiLevel;

    /// <summary>The counter is never reset during a life, so it only delays the first skill.</summary>
    protected virtual bool CheckCanCastSkill() => ++_skillCastCheckCounter >= Config.SkillCastItvl.GetVal(Level);

    protected virtual bool TryCastSkill(bool force, Entity target, bool checkDist, SkillUsage usg)
    {
        if (ChooseSkill(force, FixedMath.One, usg, target, checkDist) is not { } skill)
            return false;

        skill.AiCastSkill(target, AimBias);
        return true;
    }

    protected virtual bool TryCastSkill(bool force, Vector2d dirAxis, SkillUsage usg)
    {
        // The chance grows with the level: at level 0, it is 1/121 of that at level 10.
        var range = 169 * FixedMath.One / ((Level + 1) * (Level + 1));
        if (ChooseSkill(force, range, usg, null, false) is not { } skill)
            return false;

        skill.AiCastSkill(dirAxis, AimBias);
        return true;
    }

    private Skill? ChooseSkill(bool force, long chanceRange, SkillUsage usg, Entity? target, bool checkDist)
    {
        if (Entity.Abnormity.Check(EntityAbnormityType.ForbidSkill) || Skill is not { Slots: { Count: > 0 } slots })
            return null;

        var random = Context.Random.NextRandom();
        var chance = force ? -1 : random % chanceRange;
        var firstSlot = (int)(random % slots.Count) - 1;
        for (var k = slots.Count; k > 0; k--)
        {
            if (slots[(firstSlot + k) % slots.Count].Skill is { State: SkillState.Ready } skill
                && chance < skill.Res.AiCastProb && (skill.Res.Usg & usg) != 0
                && (target == null || CanTarget(skill, target, checkDist)))
                return skill;
        }

        return null;
    }

    private bool CanTarget(Skill skill, Entity target, bool checkDist) =>
        GameCommon.Check(skill.CampType, Entity, target) && GameCommon.Check(skill.TargetType, target)
        && !(checkDist && skill.AiCastDistance is > 0 and var castDistance
            && FixedMath.FastSquare(castDistance) < Pos.FastDistance(target.Transform2D.Pos));
}
