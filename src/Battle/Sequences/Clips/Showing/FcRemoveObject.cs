namespace Skirmish.Battle;

/// <summary>Takes something out of the scene.</summary>
[ResMeta(typeof(FcRemoveObjectMeta))]
public sealed class FcRemoveObject : FunctionClipTick<FcRemoveObject, FcRemoveObjectMeta>
{
    public override void OnTick()
    {
        var shown = Meta.Obj.GetGameObject(Param);
        Param.SetGameObject((int)Meta.Obj, null);
        shown?.Release();
    }
}

public class FcRemoveObjectMeta : FunctionClipTickMeta
{
    public FsParamIndex Obj;
}
