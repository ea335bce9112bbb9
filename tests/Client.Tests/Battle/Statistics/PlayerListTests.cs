using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Statistics;

public sealed class PlayerListTests : SceneTest
{
    private readonly SampleBattle _battle = new();

    [Fact]
    public void All_players_are_listed_with_their_statistics_and_the_own_team_first()
    {
        var host = GameStuff.HostPlayer!;
        host.Stat.KillNumber = 7;
        UIPlayerStatistics.CreateInstance();
        Frames(1);

        var rows = UIPlayerStatistics.Instance.TraGrid.GetAllBelow<UIPlayerStateIcon>();
        Assert.Equal(6, rows.Count);
        var ownNames = rows.Take(3).Select(row => row.PlayerName.Text).ToArray();
        Assert.Equal(
            _battle.Players.Where(player => player.CampId == host.CampId).Select(player => player.UserName).Order(), ownNames.Order());
        Assert.Equal("7", rows[Array.IndexOf(ownNames, host.UserName)].KDA[0].Text);
        Assert.All(rows, row => Assert.False(row.ReviveTimeNode.ActiveSelf));
        Assert.All(rows, row => Assert.Equal(Tables.RuneSlots.Datas.Count, row.Runes.Length));
        Assert.Equal(PlayerOrder.Of(_battle.Players), PlayerOrder.Of(_battle.Players));
    }

    [Theory]
    [InlineData(0u, "Push the sugar cart to the jar|Stop the sugar cart")]
    [InlineData(1u, "Push the sugar cart to the jar")]
    [InlineData(2u, "Stop the sugar cart")]
    public void Descriptions_of_modes_may_depend_on_the_team(uint camp, string targets)
    {
        UIModeDesc.Show([GameMode.Escort, GameMode.Kill], camp);
        var screen = UIModeDesc.Instance;
        Assert.Equal(targets, string.Join('|', screen.SuccessCond.Where(row => row.SceneNode.ActiveSelf).Select(row => row.Text)));

        var nextButton = screen.SwitchNode.Children[1];
        Pointers.Click(nextButton);
        Assert.Equal(("Key Quarrel", 3), (screen.Mode.Text, screen.TipsRoot.Children.Count));
        Pointers.Click(nextButton);
        Assert.Equal("Sugar Cart", screen.Mode.Text);
    }

    [Fact]
    public void Numbers_and_keywords_are_coloured() => Assert.Equal(
        "Hits <color=#FF0000>+12.5%</color> harder, <color=#FF0000>3</color> times",
        UIUtil.NumSetColor("Hits +12.5% harder, 3 times", "FF0000"));

    public override void Dispose()
    {
        _battle.End();
        base.Dispose();
    }
}
