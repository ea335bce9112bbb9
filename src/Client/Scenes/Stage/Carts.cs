using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The cart of the escort mode with its goal, and the alarm clock that both teams push, with a fighter at each of them.</summary>
public sealed class Carts : BattlePage
{
    protected override void Arrange()
    {
        Add(521, -6, 2, meta: new DynMetaEscortObject
        {
            Nodes = [new() { Path = [.. Cells((-2, 2), (-2, 0))] }, new() { Path = [.. Cells((3, 0), (3, 2), (6, 2))] }],
            TargetOffset = new(2, 0),
        });
        Add(11, -5, 1.5f);
        Add(524, 0, -2.5f, camp: 0, meta: new DynMetaTwoEscortObject
        {
            Pos = new(Center.X, Center.Y - 2.5f),
            Path = [.. Cells((3, -2.5f), (5, -2.5f))],
        });
        Add(12, 1.5f, -2.5f);
        Add(13, -1.5f, -2.5f, camp: 2);
    }

    private IEnumerable<IntVec2> Cells(params (float X, float Y)[] positions) =>
        positions.Select(position => new IntVec2((int)(Center.X + position.X), (int)(Center.Y + position.Y)));
}
