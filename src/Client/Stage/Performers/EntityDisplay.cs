namespace Skirmish.Client;

/// <summary>Where entities are drawn. Nothing of this may find its way back into the battle.</summary>
public static class EntityDisplay
{
    extension(Entity? entity)
    {
        public Vector3 GetCurrentDisplayPos() => entity?.Performer?.Pos ?? default;

        /// <summary>The place on the ground below the entity.</summary>
        public Vector3 GetCurrentGroundPos() =>
            entity?.Performer is { } performer ? performer.Pos - new Vector3(0, performer.CurHeightPos, 0) : default;

        public float GetDisplayHeight() => entity?.Performer?.Height ?? 0;

        /// <summary>Turns something that points up the way the entity looks.</summary>
        public Quaternion GetCurrentDisplayRot() => entity == null
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(Vector3.UnitZ, FixedMath.FixToFloat(entity.Transform2D.Angle) - MathF.PI / 2);

        public float GetPhysicsRadius() => entity?.Physics2D is { } body ? FixedMath.FixToFloat(body.Radius) : 0.5f;
    }
}
