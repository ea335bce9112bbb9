/*
 * Stops the whole guide, not only the surrounding clips.
 */
namespace Skirmish.Client;

public sealed class GcStop : GuideAction<GcStopMeta>
{
    protected override void Act() => Guide.Stop();
}
