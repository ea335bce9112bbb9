namespace Skirmish.Client;

public sealed class GcAsyncSeq : GuideAction<GcAsyncSeqMeta>
{
    protected override void Act()
    {
        var row = new GuideClipRes();
        row.SetType(typeof(GcSeqMeta));
        ((GcSeqMeta)row.Settings!).Clips = Meta.Clips;
        Guide.StartAsyncClip(Meta.Id, Create(Guide, row)!);
    }
}
