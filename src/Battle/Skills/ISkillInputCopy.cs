namespace Skirmish.Battle;

/// <summary>Copies skill input: when the master casts a skill, the follower casts its corresponding skill.</summary>
public interface ISkillInputCopy
{
    Entity? Master { get; }
    Entity? Follower { get; }

    /// <summary>Aims at the same point as the master, instead of in the same direction.</summary>
    bool AdjustDir { get; }
}

public static class SkillInputCopyExtensions
{
    // The minimum divisor, so that skills without a cast distance can be aimed too.
    private const long MinRange = 10_000;

    /// <summary>Returns the follower's corresponding skill.</summary>
    public static Skill? GetCopyOf(this ISkillInputCopy copy, Skill skill) =>
        copy.Follower?.Skill?.GetSkillByBaseId(skill.Res.BaseId);

    /// <summary>Converts the aim, so that the follower hits the same point.</summary>
    public static Vector2d ConvertAxis(this ISkillInputCopy copy, Skill src, Vector2d srcAxis, Skill dest)
    {
        if (dest.CastType != CastType.Direction || !copy.AdjustDir)
            return srcAxis;

        var aim = src.Entity.Transform2D.Pos + srcAxis.FixMul(src.CastDistance);
        var axis = (aim - dest.Entity.Transform2D.Pos).FixDiv(Math.Max(MinRange, dest.CastDistance));
        return axis.SqrMagnitude() > FixedMath.One ? axis.Normalized : axis;
    }

    /// <summary>Passes an input of the master to the follower's skill.</summary>
    public static void CopyInput(this ISkillInputCopy copy, Skill skill, SkillInput input)
    {
        if (copy.GetCopyOf(skill) is not { } followerSkill)
            return;

        input.DirAxis = copy.ConvertAxis(skill, input.DirAxis, followerSkill);
        followerSkill.ProcessInput(input);
    }
}
