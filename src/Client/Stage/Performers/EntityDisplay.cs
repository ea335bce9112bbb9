namespace Skirmish.Client;

/// <summary>
/// Returns the displayed positions of entities. They must not be used in the simulation, because they differ between clients.
/// </summary>
public static class EntityDisplay
{
    extension(Entity? entity)
    {
        public Vector3 GetCurrentDisplayPos() => entity?.Performer?.Pos ?? default;

        /// <summary>Returns the displayed position on the ground below the entity.</summary>
        public Vector3 GetCurrentGroundPos() =>
            entity?.Performer is { } performer ? performer.Pos - new Vector3(0, performer.CurHeightPos, 0) : default;

        public float GetDisplayHeight() => entity?.Performer?.Height ?? 0;

        /// <summary>Returns the rotation for objects that point up by default.</summary>
        public Quaternion GetCurrentDisplayRot() => entity == null
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(Vector3.UnitZ, FixedMath.FixToFloat(entity.Transform2D.Angle) - MathF.PI / 2);

        public float GetPhysicsRadius() => entity?.Physics2D is { } body ? FixedMath.FixToFloat(body.Radius) : 0.5f;
    }
}
