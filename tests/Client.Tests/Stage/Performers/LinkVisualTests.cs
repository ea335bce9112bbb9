namespace Skirmish.Client.Tests.Performers;

public sealed class LinkVisualTests : BattleSceneTest
{
    [Fact]
    public void A_beam_connects_the_centres_of_an_object_and_its_owner()
    {
        var (thing, owner) = (FindHero(enemy: true), FindHero(enemy: false));
        thing.DirectOwner = owner;
        var link = new ComLink();
        link.SetEntity(thing);
        link.Initialize(new ResLink { ResPath = "AbRes/Effects/link" }, new());
        var root = thing.Performer!.RootNode;
        var before = root.Children.Count;
        link.RefreshState();
        Frames(1);

        var line = root.Children[before].Children[0].Get<LineRenderer>()!;
        AssertMiddle(thing, line.GetPoint(0));
        AssertMiddle(owner, line.GetPoint(1));

        link.AddDisable();
        Assert.Equal(before, root.Children.Count);
    }

    private static void AssertMiddle(Entity entity, Vector3 point)
    {
        var look = entity.Performer!;
        var middle = look.RootNode.Position + new Vector3(0, look.Height / 2, 0);
        Assert.Equal((middle.X, middle.Y), (point.X, point.Y));
    }
}
