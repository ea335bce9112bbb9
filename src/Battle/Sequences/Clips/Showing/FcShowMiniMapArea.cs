namespace Skirmish.Battle;

/// <summary>Marks an area on the minimap while the clip runs.</summary>
[ResMeta(typeof(FcShowMiniMapAreaMeta))]
public sealed class FcShowMiniMapArea : VisualClip<FcShowMiniMapArea, FcShowMiniMapAreaMeta>;

public class FcShowMiniMapAreaMeta
{
    public FsVecParam Pos = new();
    public FsVecParam Size = new();
    public FsDirParam Dir = new();
    public MiniMapItemShape Shape;
    public Color Col = Color.White;

    /// <summary>Updates the position, size and direction while the clip runs.</summary>
    public bool Dyn;

    /// <summary>The teams that see the mark, relative to <see cref="CheckEnt"/>. None for all.</summary>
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
