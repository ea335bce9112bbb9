namespace Skirmish.Battle;

public class ResMetaBinder
{
    public Vector2d PosOffset;
    public TransformType Tt = TransformType.Lock;
    public bool Rotate;
    [FixedRad] public long AngleOffset;
    public long Anchor;
    public BindConditionEffect[] Effects = [];
}
