/*
 * Stops the asynchronous clip that was started under this id.
 */
namespace Skirmish.Client;

public sealed class GcStopClip : GuideAction<GcStopClipMeta>
{
    protected override void Act() => Guide.StopAsyncClip(Meta.Id);
}
