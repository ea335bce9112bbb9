/*
 * Pauses the battle through the guide, which remembers the paused world.
 */
namespace Skirmish.Client;

public sealed class GcGamePause : GuideAction<GcGamePauseMeta>
{
    protected override void Act() => Guide.Pause();
}
