namespace Skirmish.Client;

/// <summary>Plays an animation of the entity while the buff is active.</summary>
public sealed class BuffEffectAnim : BuffEffect
{
    public string AnimName = "";
    public AnimMode Mode = AnimMode.Loop;

    protected override void OnInitModel() =>
        Performer!.Cache.PlayMainAnim(AnimName, Mode, AnimLayerMask.All, delay: 0, priority: 0);

    protected override void OnUninitModel() => Performer!.Cache.StopAnim(AnimName, AnimLayer.Main);
}
