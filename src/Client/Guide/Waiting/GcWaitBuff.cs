namespace Skirmish.Client;

public sealed class GcWaitBuff : GuideWait<GcWaitBuffMeta>
{
    protected override bool IsOver =>
        Array.Exists(GuideTarget.Entities(Meta.EntId), entity => entity.Buff.HasBuff(Meta.BuffId)) == Meta.Active;
}
