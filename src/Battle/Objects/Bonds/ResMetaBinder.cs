namespace Skirmish.Battle;

public class ResMetaBinder : ResFollower
{
    public TransformType Tt = TransformType.Lock;

    /// <summary>The first effect whose filter matches the target is used.</summary>
    public BindConditionEffect[] Effects = [];
}
