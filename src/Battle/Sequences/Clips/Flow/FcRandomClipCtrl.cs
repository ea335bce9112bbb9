namespace Skirmish.Battle;

/// <summary>Enables or disables one of several clip groups, chosen at random.</summary>
[ResMeta(typeof(FcRandomClipCtrlMeta))]
public sealed class FcRandomClipCtrl : FunctionClipTick<FcRandomClipCtrl, FcRandomClipCtrlMeta>
{
    public override void OnTick()
    {
        if (Meta.Groups is not [])
            Sequnece.SetGroupState(Meta.Groups[Context.Random.NextInt(Meta.Groups.Length)], Meta.Enable);
    }
}

public class FcRandomClipCtrlMeta : FunctionClipTickMeta
{
    public int[] Groups = [];
    public bool Enable = true;
}
