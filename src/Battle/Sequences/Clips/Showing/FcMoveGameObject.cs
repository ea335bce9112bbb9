namespace Skirmish.Battle;

/// <summary>Lets something that is shown glide to a place.</summary>
[ResMeta(typeof(FcMoveGameObjectMeta))]
public sealed class FcMoveGameObject : VisualClip<FcMoveGameObject, FcMoveGameObjectMeta>;

public class FcMoveGameObjectMeta
{
    public FsParamIndex GoIndex = FsParamIndex.Invalid;
    public FsPosParam Pos = new();

    /// <summary>Kept for stored records; nothing turns.</summary>
    public bool AdjustDir;
}
