namespace Skirmish.Client.Tests.Modes;

/// <content>Modes in which something is pushed or collected.</content>
public sealed partial class ModePanelTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Checkpoints_take_the_colour_of_the_team_when_the_cart_passes(int hostCamp)
    {
        Begin(1006);
        GameStuff.HostCamp = (uint)hostCamp;
        UIEscortInfo.CreateInstance(_screen);
        var checkpoints = UIEscortInfo.Instance.PointsNode.Children.Where(node => node.ActiveSelf).ToArray();
        Assert.Equal([0.333f, 0.667f], checkpoints.Select(node => MathF.Round(node.Rectangle!.AnchorMin.X, 3)));

        var cart = ((EscortModeContext)GameStuff.GameContext!).EscortObject!;
        cart.Entity.Transform2D.Pos = ComEscortObject.GridToPos(cart.Nodes[0].Path[0]) - new Vector2d(FixedMath.One / 5, 0);
        // Repeated, because the bots would leave.
        for (var i = 0; i < 10; i++)
        {
            MoveTeam(camp: 1, target: cart.Entity);
            _battle!.Advance(0.1f);
        }
        Frames(1);

        Assert.Equal([CampColors.Of(1u), Theme.Neutral], checkpoints.Select(node => node.Get<Image>()!.Color));
        Assert.True(UIEscortInfo.Instance.FrontNode.ActiveSelf);
        Assert.InRange(UIEscortInfo.Instance.RatioSlider.Value, 1 / 3f, 0.4f);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void The_clocks_position_is_shown_from_each_teams_point_of_view(int pusher, bool toTheRight)
    {
        Begin(1007);
        GameStuff.HostCamp = 1;
        MoveTeam((uint)pusher, ((TwoWayEscortModeContext)GameStuff.GameContext!).EscortObject!.Entity);
        _battle!.Advance(1);
        UITwoWayEscortInfo.CreateInstance(_screen);
        Frames(1);

        var panel = UITwoWayEscortInfo.Instance;
        Assert.Equal((toTheRight, !toTheRight), (panel.FrontNode.ActiveSelf, panel.BackNode.ActiveSelf));
        Assert.Equal(toTheRight, panel.RatioSlider.Value > 0.5f);
        Assert.Equal(CampColors.Of((uint)pusher), panel.CheckPointImage.Color);
    }

    [Fact]
    public void A_team_with_enough_sugar_starts_the_countdown_until_it_loses_some()
    {
        Begin(1008);
        UIRobberyModeInfo.CreateInstance(_screen);
        var panel = UIRobberyModeInfo.Instance;
        Enemy.ChangeModeScore(45);
        _battle!.Advance(1);
        Frames(1);
        // The bots may have collected some sugar, too.
        Assert.InRange(int.Parse(panel.ScoreText[1].Text), 45, 50);
        Assert.Equal((1, true), (panel.RatioSlider[1].FillAmount, panel.CountdownBox.SceneNode.ActiveSelf));
        Assert.Equal(Texts.Get("BattleEvent_8_1_2"), panel.CountdownTxt.Text);
        Assert.InRange(panel.CountDownMs, 8500, 9500);

        Enemy.ChangeModeScore(-20);
        _battle.Advance(0.1f);
        Frames(1);
        Assert.Equal((false, 0), (panel.CountdownBox.SceneNode.ActiveSelf, panel.CountDownMs));
    }

    /// <summary>Moves the players of a team to an entity, and all others to a corner.</summary>
    private void MoveTeam(uint camp, Entity target)
    {
        foreach (var player in _battle!.Players)
            player.RoleEntity!.Transform2D.Pos = player.CampId == camp ? target.Transform2D.Pos : Vector2d.One;
    }
}
