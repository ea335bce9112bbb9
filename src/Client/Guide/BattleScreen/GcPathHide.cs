/*
 * Removes the path indicator that GcPathShow added under this id.
 */
namespace Skirmish.Client;

public sealed class GcPathHide : GuideAction<GcPathHideMeta>
{
    protected override void Act() => Guide.RemovePathIndicator(Meta.Id);
}
