/*
 * Sets the map's current born point group, if a battle exists.
 */
namespace Skirmish.Client;

public sealed class GcSetBornPointGroup : GuideAction<GcSetBornPointGroupMeta>
{
    protected override void Act() => GameStuff.GameContext?.Map.CurrentBornPointGroupId = Meta.GroupId;
}
