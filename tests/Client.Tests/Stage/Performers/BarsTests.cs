namespace Skirmish.Client.Tests.Performers;

public sealed class BarsTests : BattleSceneTest
{
    [Fact]
    public void Bars_of_fighters_who_stand_close_lie_over_each_other_and_come_back_when_they_part()
    {
        var (own, friend) = (GameStuff.HostEntity!, FindHero(enemy: false));
        friend.Transform2D.SetPosition(own.Transform2D.Pos + Vector2d.Right.FixMul(FixedMath.Half), TransformType.Warp, null);
        Frames(30);
        Assert.True(Math.Abs(BarOf(own).SceneNode.Position.Y - BarOf(friend).SceneNode.Position.Y) > 0.5f);

        friend.Transform2D.SetPosition(own.Transform2D.Pos + Vector2d.Right.FixMul(4 * FixedMath.One), TransformType.Warp, null);
        Frames(30);
        Assert.Equal(BarOf(own).Place.Y, BarOf(own).SceneNode.LocalPosition.Y, 0.01f);
        Assert.Equal(BarOf(friend).Place.Y, BarOf(friend).SceneNode.LocalPosition.Y, 0.01f);
    }

    private static UnitHud BarOf(Entity entity) => entity.Performer!.RootNode.GetBelow<UnitHud>()!;
}
