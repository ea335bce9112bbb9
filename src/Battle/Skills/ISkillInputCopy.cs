namespace Skirmish.Battle;

/// <summary>Whatever skill the master casts, the follower casts its own of that kind along.</summary>
public interface ISkillInputCopy
{
    Entity? Master { get; }
    Entity? Follower { get; }

    /// <summary>Aims at the point that the master aims at, not just in the same direction.</summary>
    bool AdjustDir { get; }
}

public static class SkillInputCopyExtensions
{
    // By which an aim is divided at least, so that skills without a distance can be aimed too.
    private const long LeastRange = 10_000;

    /// <summary>The follower's skill of the same kind.</summary>
    public static Skill? GetCopyOf(this ISkillInputCopy copy, Skill skill) =>
        copy.Follower?.Skill?.GetSkillByBaseId(skill.Res.BaseId);

    /// <summary>The aim as the copy needs it to meet the same point.</summary>
    public static Vector2d ConvertAxis(this ISkillInputCopy copy, Skill src, Vector2d srcAxis, Skill dest)
    {
        if (dest.CastType != CastType.Direction || !copy.AdjustDir)
            return srcAxis;

        var aim = src.Entity.Transform2D.Pos + srcAxis.FixMul(src.CastDistance);
        var axis = (aim - dest.Entity.Transform2D.Pos).FixDiv(Math.Max(LeastRange, dest.CastDistance));
        return axis.SqrMagnitude() > FixedMath.One ? axis.Normalized : axis;
    }

    /// <summary>Hands an input of the master to the follower's skill.</summary>
    public static void Pass(this ISkillInputCopy copy, Skill skill, SkillInput input)
    {
        if (copy.GetCopyOf(skill) is not { } ownSkill)
            return;

        input.DirAxis = copy.ConvertAxis(skill, input.DirAxis, ownSkill);
        ownSkill.ProcessInput(input);
    }
}
