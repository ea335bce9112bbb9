/*
 * Settings for creating an object from a named effect resource. The direction is preset to
 * FixedDir, and the color, progress and store slots start as Invalid, so a clip has to name the
 * ones it wants.
 */
namespace Skirmish.Battle;

public class FcCreateGameObjectMeta
{
    public string EffectRes = "";
    public FsPosParam Pos = new();
    public FsLengthParam Height = new();
    public bool Attach;
    public bool Scale;
    public FsLengthParam BaseScale = new() { Len = 1_000_000 };
    public DirMode DirMode;
    public FsDirParam Dir = new() { Type = DirParamType.FixedDir };
    public bool DynDir;
    public FsParamIndex ColorIndex = FsParamIndex.Invalid;
    public FsParamIndex ProgressIndex = FsParamIndex.Invalid;
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;
    public bool DestroyOnEnd = true;
    public bool CanClip = true;
    public bool CheckView = true;
}
