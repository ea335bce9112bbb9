/*
 * Wraps clips in a sequence that the guide runs asynchronously under an id.
 */
namespace Skirmish.Client;

public sealed class GcAsyncSeq : GuideAction<GcAsyncSeqMeta>
{
    protected override void Act()
    {
        var sequence = new GuideClipRes();
        // Must come first, since the cast below needs Settings to be a GcSeqMeta.
        sequence.SetType(typeof(GcSeqMeta));
        ((GcSeqMeta)sequence.Settings!).Clips = Meta.Clips;
        Guide.StartAsyncClip(Meta.Id, Create(Guide, sequence)!);
    }
}
