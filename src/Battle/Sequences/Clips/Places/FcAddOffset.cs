namespace Skirmish.Battle;

/// <summary>Stores the sum of a position and an offset.</summary>
[ResMeta(typeof(FcAddOffsetMeta))]
public sealed class FcAddOffset : VectorClip<FcAddOffset, FcAddOffsetMeta>
{
    protected override Vector2d GetVector() => Meta.Pos.GetPos(Param) + Meta.Offset.GetOffset(Param);
}

public class FcAddOffsetMeta : VectorClipMeta
{
    public FsPosParam Pos = new();
    public FsOffsetParam Offset = new();
}
