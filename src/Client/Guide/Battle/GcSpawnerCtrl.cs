/*
 * Switches one fixed spawner of the map, if it exists.
 */
namespace Skirmish.Client;

public sealed class GcSpawnerCtrl : GuideAction<GcSpawnerCtrlMeta>
{
    protected override void Act() => GameStuff.GameContext?.Map.GetFixedSpawner(Meta.SpawnId)?.Active = Meta.Enable;
}
