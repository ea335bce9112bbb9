namespace Skirmish.Client.Tests.Performers;

public sealed class AurasVisualTests : BattleSceneTest
{
    private const long Radius = 3 * FixedMath.One;

    [Fact]
    public void The_circle_of_an_aura_has_its_radius_and_moves_with_it()
    {
        var friend = FindHero(enemy: false);
        var root = friend.Performer!.RootNode;
        var aura = new Aura(friend);
        var circle = BattleHost.View.Attach(aura)!;
        var before = root.Children.Count;
        circle.Changed();
        Assert.Equal(new Vector3(6), root.Children[before].LocalScale);

        aura.IsShown = false;
        circle.Changed();
        Assert.Equal(before, root.Children.Count);
    }

    [Fact]
    public void The_circle_of_an_aura_can_be_stationary()
    {
        var position = new Vector2d(9 * FixedMath.One, 7 * FixedMath.One);
        var before = GameStuff.DynRoot!.Children.Count;
        BattleHost.View.Attach(new Aura(FindHero(enemy: false)) { FixedPos = position })!.Changed();
        Assert.Equal(SceneUtility.LogicToScenePos(position), GameStuff.DynRoot.Children[before].Position);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Circles_of_auras_can_be_hidden_from_enemies(bool visibleForEnemy, int circles)
    {
        var enemy = FindHero(enemy: true);
        var root = enemy.Performer!.RootNode;
        var before = root.Children.Count;
        BattleHost.View.Attach(new Aura(enemy) { VisableForEnemy = visibleForEnemy })!.Changed();
        Assert.Equal(circles, root.Children.Count - before);
    }

    private sealed class Aura(Entity entity) : IAuras
    {
        public Entity Entity => entity;
        public uint SkinId => entity.SkinId;
        public string AurasEffect => "AbRes/Effects/auras";
        public long Radius => AurasVisualTests.Radius;
        public bool IsShown { get; set; } = true;
        public bool VisableForEnemy { get; init; } = true;
        public Vector2d? FixedPos { get; init; }
    }
}
