namespace Skirmish.Battle;

/// <summary>The route of camp 1 from the center, and the axes on which it is mirrored for camp 2.</summary>
public class DynMetaTwoEscortObject : DynMeta
{
    public long StartSpeed = 2_000_000;
    public long EndSpeed = 500_000;
    [MapPlace] public Vector2d Pos;
    public IntVec2[] Path = [];
    public bool XSymmetric = true;
    public bool YSymmetric = true;
    public IntVec2 TargetOffset = new(2, 0);
}
