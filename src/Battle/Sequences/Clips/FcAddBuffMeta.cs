/*
 * Holds data only; the defaults give one target from Param1 a level 1 buff that is removed at the
 * end.
 */
namespace Skirmish.Battle;

public class FcAddBuffMeta
{
    public FsParamIndex Source;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public FsLengthParam LifeTimeMs = new();
    public bool RemoveOnEnd = true;
    public bool IncLvl;
    public int Level = 1;
}
