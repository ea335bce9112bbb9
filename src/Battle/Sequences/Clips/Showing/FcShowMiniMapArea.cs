namespace Skirmish.Battle;

/// <summary>Marks an area on the small map for as long as the clip lasts.</summary>
[ResMeta(typeof(FcShowMiniMapAreaMeta))]
public sealed class FcShowMiniMapArea : VisualClip<FcShowMiniMapArea, FcShowMiniMapAreaMeta>;

public class FcShowMiniMapAreaMeta
{
    public FsVecParam Pos = new();
    public FsVecParam Size = new();
    public FsDirParam Dir = new();
    public MiniMapItemShape Shape;
    public Color Col = Color.White;

    /// <summary>Follows what the first three read.</summary>
    public bool Dyn;

    /// <summary>Who sees it, as seen from <see cref="CheckEnt"/>; none for all.</summary>
    public CampTypeMask VisableCamp;
    public FsParamIndex CheckEnt;
}

public enum MiniMapItemShape
{
    Circle,
    Rect,
    WireCircle,
    WireRect,
    Signal1,
    Signal2,
    Signal3,
    Signal4,
}
