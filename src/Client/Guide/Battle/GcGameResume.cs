/*
 * Undoes the guide's latest pause, or does nothing without one.
 */
namespace Skirmish.Client;

public sealed class GcGameResume : GuideAction<GcGameResumeMeta>
{
    protected override void Act() => Guide.Resume();
}
