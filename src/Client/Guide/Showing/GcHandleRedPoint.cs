namespace Skirmish.Client;

public sealed class GcHandleRedPoint : GuideAction<GcHandleRedPointMeta>
{
    protected override void Act() => AccountProfile.HandleRedPoint(Meta.RedPointName);
}
