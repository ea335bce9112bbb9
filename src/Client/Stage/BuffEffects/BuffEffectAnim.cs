namespace Skirmish.Client;

/// <summary>Whoever carries the buff plays an animation as long as it lasts.</summary>
public sealed class BuffEffectAnim : BuffEffect
{
    public string AnimName = "";
    public AnimMode Mode = AnimMode.Loop;

    protected override void OnInitModel() =>
        Performer!.Cache.PlayMainAnim(AnimName, Mode, AnimLayerMask.All, delay: 0, priority: 0);

    protected override void OnUninitModel() => Performer!.Cache.StopAnim(AnimName, AnimLayer.Main);
}
