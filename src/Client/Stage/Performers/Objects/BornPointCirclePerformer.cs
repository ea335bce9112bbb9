namespace Skirmish.Client;

/// <summary>A round spawn area. Scales everything to its size.</summary>
public sealed class BornPointCirclePerformer : BornPointPerformer
{
    public override void Rebuild(BornPointInfo info, IRandom? random) =>
        SceneNode.LocalScale = new(FixedMath.FixToFloat(Math.Max(info.Size.x, info.Size.y)));
}
