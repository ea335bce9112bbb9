namespace Skirmish.Client.Tests.Modes;

/// <content>Battles in which something is pushed or gathered.</content>
public sealed partial class ModePanelTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_stop_takes_the_colour_of_the_escorts_when_the_cart_passes_it(int hostCamp)
    {
        Begin(1006);
        GameStuff.HostCamp = (uint)hostCamp;
        UIEscortInfo.CreateInstance(_screen);
        var stops = UIEscortInfo.Instance.PointsNode.Children.Where(node => node.ActiveSelf).ToArray();
        Assert.Equal([0.333f, 0.667f], stops.Select(node => MathF.Round(node.Rectangle!.AnchorMin.X, 3)));

        var cart = ((EscortModeContext)GameStuff.GameContext!).EscortObject!;
        cart.Entity.Transform2D.Pos = ComEscortObject.GridToPos(cart.Nodes[0].Path[0]) - new Vector2d(FixedMath.One / 5, 0);
        // They have ideas of their own, and would leave.
        for (var i = 0; i < 10; i++)
        {
            Send(camp: 1, to: cart.Entity);
            _battle!.Advance(0.1f);
        }
        Frames(1);

        Assert.Equal([CampColors.Of(1u), Theme.Neutral], stops.Select(node => node.Get<Image>()!.Color));
        Assert.True(UIEscortInfo.Instance.FrontNode.ActiveSelf);
        Assert.InRange(UIEscortInfo.Instance.RatioSlider.Value, 1 / 3f, 0.4f);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Both_sides_see_the_clock_move_away_from_whoever_pushes_it(int pusher, bool toTheRight)
    {
        Begin(1007);
        GameStuff.HostCamp = 1;
        Send((uint)pusher, ((TwoWayEscortModeContext)GameStuff.GameContext!).EscortObject!.Entity);
        _battle!.Advance(1);
        UITwoWayEscortInfo.CreateInstance(_screen);
        Frames(1);

        var panel = UITwoWayEscortInfo.Instance;
        Assert.Equal((toTheRight, !toTheRight), (panel.FrontNode.ActiveSelf, panel.BackNode.ActiveSelf));
        Assert.Equal(toTheRight, panel.RatioSlider.Value > 0.5f);
        Assert.Equal(CampColors.Of((uint)pusher), panel.CheckPointImage.Color);
    }

    [Fact]
    public void Whoever_has_enough_sugar_is_about_to_win_until_they_lose_it()
    {
        Begin(1008);
        UIRobberyModeInfo.CreateInstance(_screen);
        var panel = UIRobberyModeInfo.Instance;
        Enemy.ChangeModeScore(45);
        _battle!.Advance(1);
        Frames(1);
        // The computer players may have gathered some of their own.
        Assert.InRange(int.Parse(panel.ScoreText[1].Text), 45, 50);
        Assert.Equal((1, true), (panel.RatioSlider[1].FillAmount, panel.CountdownBox.SceneNode.ActiveSelf));
        Assert.Equal(Texts.Get("BattleEvent_8_1_2"), panel.CountdownTxt.Text);
        Assert.InRange(panel.CountDownMs, 8500, 9500);

        Enemy.ChangeModeScore(-20);
        _battle.Advance(0.1f);
        Frames(1);
        Assert.Equal((false, 0), (panel.CountdownBox.SceneNode.ActiveSelf, panel.CountDownMs));
    }

    /// <summary>The others stay in a corner.</summary>
    private void Send(uint camp, Entity to)
    {
        foreach (var player in _battle!.Players)
            player.RoleEntity!.Transform2D.Pos = player.CampId == camp ? to.Transform2D.Pos : Vector2d.One;
    }
}
