/*
 * Empties the slot of a visual and releases the visual that it held, if there was one.
 */
namespace Skirmish.Battle;

/// <summary>Removes a visual.</summary>
[ResMeta(typeof(FcRemoveObjectMeta))]
public sealed class FcRemoveObject : FunctionClipTick<FcRemoveObject, FcRemoveObjectMeta>
{
    public override void OnTick()
    {
        // Must be read before the slot is cleared, or there would be nothing left to release.
        var visual = Meta.Obj.GetGameObject(Param);
        Param.SetGameObject((int)Meta.Obj, null);
        visual?.Release();
    }
}

public class FcRemoveObjectMeta : FunctionClipTickMeta
{
    public FsParamIndex Obj;
}
