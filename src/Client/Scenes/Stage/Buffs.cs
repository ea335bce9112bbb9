using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The visual effects of buffs.</summary>
public sealed class Buffs : BattlePage
{
    private static readonly uint[] BuffIds = [1101, 1102, 1201, 1301, 401, 9001, 9002, 9004, 1501, 2202, 2002, 9012];

    private readonly List<(Entity Carrier, uint Buff)> _carriers = [];

    protected override void Arrange()
    {
        for (var i = 0; i < BuffIds.Length; i++)
            _carriers.Add((Add((uint)(11 + i % 3), 2.4f * (i % 4) - 3.6f, 2.4f - 2.6f * (i / 4)), BuffIds[i]));
        Delay(Renew, 0.2f, 0.5f);
    }

    /// <summary>Throws a star from one entity to another, along an arc.</summary>
    private static void Throw(Entity from, Entity to)
    {
        var star = new SceneNode("Star", GameStuff.DynRoot) { Position = from.Performer!.CenterPos };
        var picture = star.Add<SpriteRenderer>();
        (picture.Sprite, picture.Size, picture.Color, picture.SortingLayer) = (Shapes.Find("star"), new(0.5f), Theme.Own, 1);
        var flight = star.Add<FlyToEntityEffect>();
        (flight.FlySpeed, flight.CurveDistMin, flight.CurveDistMax, flight.CurveAngleMin) = (9, 2, 3, 50);
        flight.Begin(to);
    }

    private void Renew()
    {
        Throw(_carriers[0].Carrier, _carriers[3].Carrier);
        for (var i = 0; i < _carriers.Count; i++)
        {
            // Buffs that connect two entities lead to the one that has applied them.
            var (carrier, buff) = _carriers[i];
            carrier.Buff.AddBuff(buff, 0, _carriers[(i + 1) % _carriers.Count].Carrier, 1, 2000);
        }
    }
}
