namespace Skirmish.Battle;

/// <summary>Settings of <see cref="ComFixedMove"/>.</summary>
public class ResMetaFixedMove
{
    [FixedRad] public long RotSpeed;
    public Vector2d MoveVel;
    public long MoveTime;
}
