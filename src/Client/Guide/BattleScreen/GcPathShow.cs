/*
 * Shows a path to a position; an id already in use only gets the new goal.
 */
namespace Skirmish.Client;

public sealed class GcPathShow : GuideAction<GcPathShowMeta>
{
    protected override void Act() => Guide.AddPathIndicator(Meta.Id, Meta.EndPos);
}
