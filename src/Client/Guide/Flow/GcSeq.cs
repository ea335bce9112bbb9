namespace Skirmish.Client;

public sealed class GcSeq : GuideRow<GcSeqMeta>
{
    protected override GuideClipRes[] Clips => Meta.Clips;
}
