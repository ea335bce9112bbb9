namespace Skirmish.Client.Tests.Performers;

public sealed class SideColorTests : SceneTest
{
    /// <summary>Pools outlive a battle, and in the next one the player may be on the other side.</summary>
    [Fact]
    public void What_was_an_enemys_in_one_battle_is_ones_own_in_the_next()
    {
        var node = new SceneNode("Flag");
        var graphic = node.Add<Image>();
        var side = node.Add<GraphicCampColorizer>();
        side.Graphics = [new() { Grp = graphic }];
        var flag = node.Add<CampColorizer>();
        flag.Impls = [side];

        GameStuff.HostCamp = 1;
        flag.CampId = 2;
        Assert.Equal(Theme.Enemy, graphic.Color);

        GameStuff.HostCamp = 2;
        flag.CampId = 2;
        Assert.Equal(Theme.Friend, graphic.Color);
        GameStuff.Reset();
    }
}
