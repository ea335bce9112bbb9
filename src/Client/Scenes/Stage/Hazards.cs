using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>
/// Neutral enemies and hazards: a thunderstorm, a dust devil, a snail with its slime, a salt cellar, popcorn, a hot plate, and a captain
/// with a banner.
/// </summary>
public sealed class Hazards : BattlePage
{
    private const uint Strike = 17, DustDevil = 18, SaltCellar = 203, Snail = 548, Slime = 547, Captain = 573, Maize = 549, HotPlate = 971;

    protected override void Arrange()
    {
        Add(SaltCellar, -6, 1.5f, camp: 2);
        Add(12, -3.4f, 1.5f);
        for (var i = 0; i < 3; i++)
            Add(Slime, 0.4f + i, -2, camp: 0);
        Add(Snail, 3.4f, -2, camp: 0);
        Add(DustDevil, 3, 2, camp: 0);
        Add(Captain, 6, -0.6f, camp: 2);
        Add(HotPlate, -3.6f, -2.4f, camp: 0);
        for (var i = 0; i < 3; i++)
            Add(Maize, -1.6f + i, -0.4f, camp: 0).Unit!.GoDie(DeathReason.Hp, null);
        Delay(StrikeAgain, 0, 1.5f);
    }

    private void StrikeAgain() => Add(Strike, 0, 1.5f, camp: 0);
}
