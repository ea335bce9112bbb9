namespace Skirmish.Client;

/// <summary>Moves a value smoothly to a target, which may change. Does not overshoot.</summary>
public static class Damping
{
    public static float Move(float from, float to, ref float velocity, float smoothTime, float seconds)
    {
        var speed = new Vector2(velocity, 0);
        var moved = Move(new(from, 0), new(to, 0), ref speed, smoothTime, float.PositiveInfinity, seconds);
        velocity = speed.X;
        return moved.X;
    }

    public static Vector2 Move(Vector2 from, Vector2 to, ref Vector2 velocity, float smoothTime, float maxSpeed, float seconds)
    {
        if (seconds <= 0)
            return from;

        var offset = from - to;
        var maxDistance = maxSpeed * smoothTime;
        if (offset.LengthSquared() > maxDistance * maxDistance)
            offset *= maxDistance / offset.Length();

        // The exact solution of a critically damped spring.
        var stiffness = 2 / smoothTime;
        var decay = MathF.Exp(-stiffness * seconds);
        var push = (velocity + offset * stiffness) * seconds;
        velocity = (velocity - push * stiffness) * decay;
        return from - offset + (offset + push) * decay;
    }
}
