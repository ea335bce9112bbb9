namespace Skirmish.Client;

/// <summary>Whoever carries the buff plays an animation as long as it lasts.</summary>
public sealed class BuffEffectAnim : BuffEffect
{
    public string AnimName = "";
    public AnimMode Mode = AnimMode.Loop;

    public override void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        base.Initialize(performer, buff);
        performer.Cache.PlayMainAnim(AnimName, Mode, AnimLayerMask.All, delay: 0, priority: 0);
    }

    public override void Uninitialize()
    {
        Performer!.Cache.StopAnim(AnimName, AnimLayer.Main);
        base.Uninitialize();
    }
}
