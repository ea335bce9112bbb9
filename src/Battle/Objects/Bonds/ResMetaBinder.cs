namespace Skirmish.Battle;

public class ResMetaBinder : ResFollower
{
    public TransformType Tt = TransformType.Lock;

    /// <summary>The first that fits the target counts.</summary>
    public BindConditionEffect[] Effects = [];
}
