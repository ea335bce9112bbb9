namespace Skirmish.Battle;

/// <summary>Stores the centre of the map cell at a position.</summary>
[ResMeta(typeof(FcGridCenterMeta))]
public sealed class FcGridCenter : VectorClip<FcGridCenter, FcGridCenterMeta>
{
    protected override Vector2d GetVector() => FixedMathUtility.ToIntVec2(Meta.Pos.GetPos(Param)).Center;
}

public class FcGridCenterMeta : VectorClipMeta
{
    public FsPosParam Pos = new();
}
