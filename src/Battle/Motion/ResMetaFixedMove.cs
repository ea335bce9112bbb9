namespace Skirmish.Battle;

/// <summary>Turns at a steady rate and moves back and forth.</summary>
public class ResMetaFixedMove
{
    [FixedRad] public long RotSpeed;
    public Vector2d MoveVel;
    public long MoveTime;
}
