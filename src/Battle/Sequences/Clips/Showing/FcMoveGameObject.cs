namespace Skirmish.Battle;

/// <summary>Moves a visual to a position.</summary>
[ResMeta(typeof(FcMoveGameObjectMeta))]
public sealed class FcMoveGameObject : VisualClip<FcMoveGameObject, FcMoveGameObjectMeta>;

public class FcMoveGameObjectMeta
{
    public FsParamIndex GoIndex = FsParamIndex.Invalid;
    public FsPosParam Pos = new();

    /// <summary>Unused. Only kept for existing records.</summary>
    public bool AdjustDir;
}
