namespace Skirmish.Battle;

/// <summary>Notes the middle of the map cell in which a place is.</summary>
[ResMeta(typeof(FcGridCenterMeta))]
public sealed class FcGridCenter : VectorClip<FcGridCenter, FcGridCenterMeta>
{
    protected override Vector2d GetVector() => FixedMathUtility.ToIntVec2(Meta.Pos.GetPos(Param)).Center;
}

public class FcGridCenterMeta : VectorClipMeta
{
    public FsPosParam Pos = new();
}
