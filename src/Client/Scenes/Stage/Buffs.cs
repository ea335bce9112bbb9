using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>What each buff looks like on those who carry it.</summary>
public sealed class Buffs : BattlePage
{
    private static readonly uint[] Shown = [1101, 1102, 1201, 1301, 401, 9001, 9002, 9004];

    private readonly List<(Entity Carrier, uint Buff)> _carriers = [];

    protected override void Arrange()
    {
        for (var i = 0; i < Shown.Length; i++)
            _carriers.Add((Add((uint)(11 + i % 3), 2.2f * (i % 4) - 3.3f, i < 4 ? 1.2f : -2), Shown[i]));
        Delay(Renew, 0.2f, 0.5f);
    }

    private void Renew()
    {
        foreach (var (carrier, buff) in _carriers)
            carrier.Buff.AddBuff(buff, 0, carrier, 1, 2000);
    }
}
