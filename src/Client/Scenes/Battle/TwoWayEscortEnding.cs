using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle that ends when the alarm clock reaches a castle.</summary>
public sealed class TwoWayEscortEnding : CartBattle
{
    protected override GameMode Mode => GameMode.TwoWayEscort;

    protected override FixedEntityConfig GetPushedObject(IntVec2 center)
    {
        var pos = ComEscortObject.GridToPos(center);
        var route = new DynMetaTwoEscortObject { Pos = pos, Path = [center + new IntVec2(1, 0), center + new IntVec2(2, 0)] };
        return new() { ResId = 524, Pos = pos, DynMetas = new() { Metas = [route] } };
    }

    protected override void Arrange()
    {
        GameStuff.HostCamp = 1;
        Add(12, 1, -0.8f);
    }
}
