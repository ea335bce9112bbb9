/*
 * Runs a battle on a survival version of the given map, whose zone shrinks from the start for four
 * seconds to a radius of 3.
 */
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The shrinking safe zone of the survival mode.</summary>
public sealed class SafeZone : BattlePage
{
    protected override void ChangeMap(GameCreateInfo info)
    {
        // Writing and rereading the record makes a copy, so the changes below don't reach the
        // shared map.
        var map = JsonRecord.Read<MapConfig>(JsonRecord.Write(info.MapConfig))!;
        map.Mode = GameMode.Survival;
        map.Meta = new SurvivalModeMapConfig
        {
            GroundGenDensity = 0,
            ReduceCfg = [new() { StartTimeMs = 0, ReduceTimeMs = 4000, Radius = 3 * FixedMath.One }],
        };
        info.MapConfig = map;
    }

    protected override bool HasPlayers => true;

    protected override void Arrange() { }
}
