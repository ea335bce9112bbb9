namespace Skirmish.Client.Tests.Performers;

public sealed class LinkVisualTests : BattleSceneTest
{
    [Fact]
    public void A_beam_connects_the_centres_of_an_object_and_its_owner()
    {
        var (enemy, owner) = (FindHero(enemy: true), FindHero(enemy: false));
        enemy.DirectOwner = owner;
        var link = new ComLink();
        link.SetEntity(enemy);
        link.Initialize(new ResLink { ResPath = "AbRes/Effects/link" }, new());
        var root = enemy.Performer!.RootNode;
        var before = root.Children.Count;
        link.RefreshState();
        Frames(1);

        var line = root.Children[before].Children[0].Get<LineRenderer>()!;
        AssertAtCenter(enemy, line.GetPoint(0));
        AssertAtCenter(owner, line.GetPoint(1));

        link.AddDisable();
        Assert.Equal(before, root.Children.Count);
    }

    private static void AssertAtCenter(Entity entity, Vector3 point)
    {
        var performer = entity.Performer!;
        var center = performer.RootNode.Position + new Vector3(0, performer.Height / 2, 0);
        Assert.Equal((center.X, center.Y), (point.X, point.Y));
    }
}
