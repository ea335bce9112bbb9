/*
 * Settings for a cast of one or more parallel rays. Hits are stored from Param1 onward by default,
 * while the slots for the count and the reached distance start as Invalid and have to be chosen.
 */
namespace Skirmish.Battle;

public class FcRayCastMeta : FunctionClipTickMeta
{
    public FsParamIndex ExecEnt;
    public FsPosParam Pos = new();
    public FsLengthParam Height = new();
    public FsDirParam Dir = new();
    public bool IgnoreStart;
    public FsLengthParam Dist = new();
    public FsLengthParam Width = new();
    public int RayCount = 1;
    public PhysicsLayer Mask;
    public PhysicsLayer Block;
    public TargetFilterRes[] Filters = [];
    public FunctionRes[] Fn = [];
    public FsParamIndex DistStoreIdx = FsParamIndex.Invalid;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
    public FsParamIndex CntStoreIndex = FsParamIndex.Invalid;
}
