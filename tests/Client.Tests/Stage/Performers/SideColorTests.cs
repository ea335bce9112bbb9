namespace Skirmish.Client.Tests.Performers;

public sealed class SideColorTests : SceneTest
{
    /// <summary>Pooled objects are reused in the next battle, where the player may be in the other team.</summary>
    [Fact]
    public void Pooled_objects_take_the_team_colour_of_the_next_battle()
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
