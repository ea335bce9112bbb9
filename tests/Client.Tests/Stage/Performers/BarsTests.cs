namespace Skirmish.Client.Tests.Performers;

public sealed class BarsTests : BattleSceneTest
{
    [Fact]
    public void Overlapping_health_bars_are_stacked()
    {
        var (hero, friend) = (GameStuff.HostEntity!, FindHero(enemy: false));
        friend.Transform2D.SetPosition(hero.Transform2D.Pos + Vector2d.Right.FixMul(FixedMath.Half), TransformType.Warp, null);
        Frames(30);
        Assert.True(Math.Abs(BarOf(hero).SceneNode.Position.Y - BarOf(friend).SceneNode.Position.Y) > 0.3f);
        Assert.Equal(0, Math.Min(BarOf(hero).NameText!.Color.a, BarOf(friend).NameText!.Color.a));

        friend.Transform2D.SetPosition(hero.Transform2D.Pos + Vector2d.Right.FixMul(4 * FixedMath.One), TransformType.Warp, null);
        Frames(30);
        Assert.Equal(BarOf(hero).DefaultPosition.Y, BarOf(hero).SceneNode.LocalPosition.Y, 0.01f);
        Assert.Equal(BarOf(friend).DefaultPosition.Y, BarOf(friend).SceneNode.LocalPosition.Y, 0.01f);
        Assert.Equal(1, BarOf(friend).NameText!.Color.a);
    }

    [Fact]
    public void Icons_stay_beside_a_health_bar_that_moves()
    {
        const uint ClenchedTeeth = 2103;
        Entity[] neighbours = [GameStuff.HostEntity!, FindHero(enemy: false)];
        neighbours[1].Transform2D.SetPosition(
            neighbours[0].Transform2D.Pos + Vector2d.Right.FixMul(FixedMath.Half), TransformType.Warp, null);
        foreach (var fighter in neighbours)
            fighter.Buff.AddBuff(ClenchedTeeth, 0, fighter, 1, 0);
        Frames(30);
        Assert.Contains(neighbours, fighter => BarOf(fighter).SceneNode.LocalPosition.Y > BarOf(fighter).DefaultPosition.Y + 0.1f);
        Assert.All(neighbours, fighter =>
        {
            var icon = fighter.Performer!.HudAttachIconNode.Children.Single();
            Assert.Equal(0.35f, icon.Position.Y - BarOf(fighter).SceneNode.Position.Y, 0.05f);
        });
    }

    [Fact]
    public void The_steps_of_the_gold_tooth_are_shown_beside_the_health_bar()
    {
        const uint GoldTooth = 22;
        var (player, hero) = (GameStuff.HostPlayer!, GameStuff.HostEntity!);
        var tooth = new CrystalKillAttrGrow();
        tooth.Initialize(player, Crystal.GetCrystalRes(GoldTooth)!, level: 0);
        tooth.Entity = hero;
        player.KillCallback!(player, FindHero(enemy: true).OwnerPlayer!);
        var icons = hero.Performer!.HudAttachIconNode;
        Assert.Equal("2", icons.GetBelow<CrystalAttrLvlPerformer>()!.Text.Text);

        tooth.Uninitialize();
        Assert.Empty(icons.Children);
    }

    [Fact]
    public void Damage_numbers_in_quick_succession_are_combined()
    {
        var enemy = MeetEnemy();

        Hit(enemy, 13);
        Hit(enemy, 20);
        Assert.Equal(["330"], DamageNumbers(enemy));
        Hit(enemy, 5, AttackFlag.Crit);
        Assert.Equal(["380"], DamageNumbers(enemy));

        Frames(40);
        Assert.Empty(DamageNumbers(enemy));
        Hit(enemy, 7);
        Assert.Equal(["70"], DamageNumbers(enemy));
    }

    [Fact]
    public void A_damage_number_has_the_color_of_the_latest_kind_of_damage()
    {
        var enemy = MeetEnemy();

        var colors = new[] { "Attack", "MagicAttack", "Attack", "CritAttack", "Attack" }.Select(kind =>
        {
            BarOf(enemy).ShowLoss($"AbRes/FloatText/{kind}", 10);
            Frames(1);
            return BarOf(enemy).LostNode.Children.Single().Get<FloatText>()!.Text.Color;
        }).ToArray();

        Assert.Equal(["50"], DamageNumbers(enemy));
        Assert.Equal([0, 1, 0, 3, 3], colors.Select(color => Array.IndexOf(colors, color)));
    }

    private static Entity MeetEnemy()
    {
        var enemy = FindHero(enemy: true);
        enemy.Transform2D.SetPosition(
            GameStuff.HostEntity!.Transform2D.Pos + Vector2d.Right.FixMul(FixedMath.Half), TransformType.Warp, null);
        Frames(30);
        return enemy;
    }

    private static IEnumerable<string> DamageNumbers(Entity entity) =>
        BarOf(entity).LostNode.Children.Select(number => number.Get<FloatText>()!.Text.Text);

    private void Hit(Entity target, long points, AttackFlag flag = 0)
    {
        GameStuff.ShowAttackInfo(
            target.Unit!, new(GameStuff.HostEntity, 0, 0, DamageType.Physical, flag, canKill: false) { Damage = points * FixedMath.One });
        Frames(1);
    }

    private static UnitHud BarOf(Entity entity) => entity.Performer!.RootNode.GetBelow<UnitHud>()!;
}
