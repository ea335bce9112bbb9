namespace Skirmish.Client.Tests.Performers;

/// <summary>What players notice of an enemy in a bush.</summary>
public sealed class HiddenEntityTests : BattleSceneTest
{
    private readonly Entity _enemy;

    public HiddenEntityTests()
    {
        _enemy = FindHero(enemy: true);
        var map = GameStuff.GameContext!.Map;

        // Fighters cannot leave their base before the battle has started.
        while (map.GetBornPoint(_enemy.CampId)!.Locked)
            Frames(1);
        var hero = GameStuff.HostEntity!.Transform2D;
        var bush = map.Grids.Where(grid => grid.HiddenLayer != null && !grid.IsVisable(GameStuff.LockCamp))
            .MinBy(grid => new IntVec2(grid.X, grid.Y).Center.SqrDistance(hero.Pos))!;
        _enemy.Transform2D.SetPosition(new IntVec2(bush.X, bush.Y).Center, TransformType.Warp, null);
        Frames(3);
        Assert.False(_enemy.Performer!.IsVisable);
    }

    [Fact]
    public void Its_sounds_do_not_reveal_it()
    {
        AudioManager.Instance.AudioEnable = true;
        Assert.False(PlaysSound());

        _enemy.Transform2D.SetPosition(GameStuff.HostEntity!.Transform2D.Pos + Vector2d.Right, TransformType.Warp, null);
        Frames(3);
        Assert.True(PlaysSound());
    }

    [Fact]
    public void Hits_are_only_shown_to_the_attackers()
    {
        var root = _enemy.Performer!.RootNode;
        var before = root.Children.Count;
        Hit(_enemy);
        Assert.Equal(before, root.Children.Count);

        Hit(GameStuff.HostEntity!);
        var spark = root.Children[before];
        Assert.Equal(Layers.Default, spark.Layer);
        Assert.Equal(SceneUtility.LogicToScenePos(_enemy.Transform2D.Pos).Flat, spark.Position.Flat);
    }

    private bool PlaysSound() =>
        BattleHost.View.Sound(new SoundCall("AbRes/Audio/Battle/rifle", 0) { On = _enemy, By = _enemy, NeedsSight = true }) != 0;

    private void Hit(Entity attacker) =>
        BattleHost.View.Effect(new EffectCall("AbRes/Effects/hit_spark", 0, 1) { By = attacker, On = _enemy });
}
