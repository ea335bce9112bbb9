/*
 * Runs the same short fight twice, with and without an outfit, and compares the change of each
 * measured value with the bonus table. Measure returns one number per bonus type, arranged so that
 * a bonus makes it larger, and the test divides the two runs.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Compares the attributes of a fighter with and without each outfit.</summary>
public sealed class OutfitTests
{
    private const long One = FixedMath.One;

    public static TheoryData<uint> Outfits => [.. from skin in Tables.Skins.Dict.Values where skin.AttrInc.Count > 0 select skin.Id];

    [Theory, MemberData(nameof(Outfits))]
    public void An_outfit_gives_exactly_the_bonuses_in_its_table(uint outfit)
    {
        var (withoutOutfit, withOutfit) = (Measure(outfit, 0), Measure(outfit, outfit));
        // The table counts in ten-thousandths, so 500 means 0.05. A type without an entry is
        // expected to change by 0, which also catches bonuses that the table does not list.
        var bonuses = Tables.Skins.GetData(outfit)!.AttrInc
            .ToDictionary(bonus => (SkinAttrIncType)bonus.Type, bonus => bonus.Value / 10_000.0);
        foreach (var (type, value) in withOutfit)
            Assert.Equal((type, Math.Round(bonuses.GetValueOrDefault(type), 2)), (type, Math.Round(value / withoutOutfit[type] - 1, 2)));
        // A bonus type that Measure does not cover is never compared above, so it has to fail
        // here.
        Assert.Empty(bonuses.Keys.Except(withOutfit.Keys));
    }

    private static Dictionary<SkinAttrIncType, double> Measure(uint outfit, uint wornOutfit)
    {
        // The last two digits number the outfit within its role: 1203 / 100 gives role 12.
        var role = outfit / 100;
        using var battle = WholeBattle.WithRoles(
            [role, 12], info => info.PlayerDatas[0].ValidRoles = [new() { Id = role, SkinId = wornOutfit }]);
        var fighters = battle.LineUp(0, 8);
        var (fighter, opponent) = (fighters[0], fighters[1]);
        foreach (var entity in fighters)
            entity.Abnormity.Add(EntityAbnormityType.ForbidMove);

        var (dealtDamage, takenDamage) = (0L, 0L);
        // Keeps the first damage that is not 0; the handler for the fighter below keeps the last,
        // which is the hit of 10 points.
        opponent.Unit!.SufferCallback += (Entity _, Entity? _, ref AttackInfo info) =>
            dealtDamage = dealtDamage == 0 ? info.Damage : dealtDamage;
        fighter.Unit!.SufferCallback += (Entity _, Entity? _, ref AttackInfo info) => takenDamage = info.Damage;
        battle.Players[0].IsUsingWeapon = true;
        battle.RunSeconds(3);
        battle.Players[0].IsUsingWeapon = false;

        // At full health the recovery would be cut off at the maximum and could not be measured.
        fighter.Unit.HpAttr.SetBaseValue(fighter.Unit.HpAttr.MaxValue / 2, null);
        SkillFixture.Hit(fighter, opponent, 10);
        var before = fighter.Unit.HpAttr.Value;
        fighter.Unit.Recover(10 * One, 0, null);
        // Mitigation is the reciprocal of the damage taken: a drop from 10 to 8 gives 10 / 8 - 1 =
        // 0.25.
        return new()
        {
            [SkinAttrIncType.HP] = fighter.Unit.HpAttr.MaxValue,
            [SkinAttrIncType.Attack] = dealtDamage,
            [SkinAttrIncType.MoveSpeed] = fighter.Attr.GetAttrValue(AttrType.MoveSpeed),
            [SkinAttrIncType.Range] = fighter.WeaponCtrl!.CurrentWeapon!.CastDistance,
            [SkinAttrIncType.AttackSpeed] = fighter.Attr.GetAttrValue(AttrType.AttackSpeedRatio),
            [SkinAttrIncType.HPRec] = fighter.Unit.HpAttr.Value - before,
            [SkinAttrIncType.Mitigation] = 1.0 / takenDamage,
        };
    }
}
