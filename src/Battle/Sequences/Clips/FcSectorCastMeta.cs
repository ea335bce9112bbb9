/*
 * Settings for a cast over a sector, given by position, direction, angle and radius. Hits are
 * stored from Param1 onward by default.
 */
namespace Skirmish.Battle;

public class FcSectorCastMeta : FunctionClipTickMeta
{
    public FsParamIndex ExecEnt;
    public FsPosParam Pos = new();
    public FsDirParam Dir = new();
    public FsRadParam Angle = new();
    public FsLengthParam Radius = new();
    public PhysicsLayer Mask;
    public TargetFilterRes[] Filters = [];
    public FunctionRes[] Fn = [];
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
    public FsParamIndex CntStoreIndex = FsParamIndex.Invalid;
}
