namespace Skirmish.Client;

/// <summary>Converts values of skills and weapons to scene units.</summary>
internal static class AimUnits
{
    extension(Skill skill)
    {
        public float Distance => FixedMath.FixToFloat(skill.CastDistance);

        /// <summary>The diameter of the affected area.</summary>
        public float Width => 2 * FixedMath.FixToFloat(skill.CastRadius);

        public float Degrees => ToDegrees(skill.CastAngle);
        public Vector3 Height => new(0, FixedMath.FixToFloat(skill.CastHeight), 0);

        public bool Shows(DisplayFlag flag) => (skill.DisplayFlag & flag) != 0;
    }

    extension(Weapon weapon)
    {
        public float Distance => FixedMath.FixToFloat(weapon.CastDistance);
        public float Width => 2 * FixedMath.FixToFloat(weapon.CastRadius);
        public float Degrees => ToDegrees(weapon.CastAngle);
        public Vector3 Height => new(0, FixedMath.FixToFloat(weapon.CastHeight), 0);
    }

    public static float ToDegrees(long angle) => float.RadiansToDegrees(FixedMath.FixToFloat(angle));

    /// <summary>Returns a scale for flat objects.</summary>
    public static Vector3 FlatScale(float size) => new(size, size, 1);

    public static float Angle(this Vector2 direction) => float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));

    /// <summary>Returns zero for a zero vector.</summary>
    public static Vector2 Normalized(this Vector2 v) => v == Vector2.Zero ? v : Vector2.Normalize(v);
}
