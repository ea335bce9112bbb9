using Skirmish.Backend;
using Skirmish.Players;

namespace Skirmish.Client.Tests.Start;

/// <summary>A battle between the whole game and a client without graphics.</summary>
public sealed class SharedBattleTests : ServerTest
{
    // Frames of battle: one minute.
    private const int BattleFrames = 1500;

    private readonly HeadlessPlayer _ben = new("ben");

    [Theory]
    [InlineData(1001)]
    [InlineData(1015)]
    [InlineData(1301)]
    public void A_battle_has_the_same_result_with_and_without_graphics(uint map)
    {
        EnterHall("Wick");
        ServerHost.Instance.Server!.Matchmaking.ForcedMap = map;
        _ben.LogIn(GameServer.Find(ServerFolder)!);
        UntilBoth(() => _ben.Account != null);
        _ben.Play(Msg.PVPMODE.Normal);
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.Normal);
        UntilBoth(() => _ben.Battle != null && GameStuff.GameContext != null);
        Assert.Equal(_ben.LastBattle, GameStuff.GameContext!.BattleId);
        List<ulong> states = [];
        HeadlessPlayer.RecordHashes(GameStuff.GameContext!, states);

        // The server logs an error if a client reports a different result, which fails the test.
        UntilBoth(() =>
        {
            Fight(GameStuff.CurrentFrame);
            if (BattleRunState.IsInstanceActive)
                Assert.DoesNotContain(GameStuff.GameContext!.EntityMgr.EntityList, entity => entity.Performer == null);
            if (GameStuff.CurrentFrame >= BattleFrames)
                EndBattleNow();
            return _ben.BattlesPlayed == 1 && !BattleRunState.IsInstanceActive;
        });
        Assert.Equal(_ben.Hashes, states);
        _ben.Leave();
    }

    [Fact]
    public void The_loading_screen_highlights_players_who_are_ready()
    {
        EnterHall("Wick");
        ServerHost.Instance.Server!.Matchmaking.ForcedMap = 1001;
        var ada = ConnectFriend("ada");
        ada.LoadsManually = true;
        for (var battle = 0; battle < 2; battle++)
        {
            ada.Send(new Msg.CSReqPvp { Mode = Msg.PVPMODE.Normal });
            MatchingInfo.ReqPvpMatch(Msg.PVPMODE.Normal);
            Until(() => PlayerCards().Count() == 2);
            Assert.Empty(ReadyPlayers());
            Until(() => ReadyPlayers().Any());
            Frames(30);
            Assert.Equal(["Wick"], ReadyPlayers());
            ada.SendLoaded();
            Until(() => ReadyPlayers().Count() == 2);
            PlayBattle();
        }

        static IEnumerable<string> ReadyPlayers() =>
            PlayerCards().Where(card => card.Icon.Color == Color.White).Select(card => card.NameText.Text);

        // Neighbours need no time to load. The player has no name yet.
        static IEnumerable<UIBattleLoadingPlayerIcon> PlayerCards() => SceneNode.Roots
            .SelectMany(root => root.GetAllBelow<UIBattleLoadingPlayerIcon>()).Where(card => card.NameText.Text is "Wick" or "");
    }

    [Fact]
    public void Returning_to_a_battle_that_has_just_ended_shows_its_results()
    {
        EnterHall("Wick");
        ServerHost.Instance.Server!.Matchmaking.ForcedMap = 1001;

        // The friend's client never reports the end, so the server waits for it.
        ConnectFriend("ada").Send(new Msg.CSReqPvp { Mode = Msg.PVPMODE.Normal });
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.Normal);
        Until(() => BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > 10);
        HallState.ProcessEnterHall();
        EndBattleNow();
        Until(() => ServerHost.Instance.Server!.Battles.Exists(battle => battle.Result != null));
        Frames(20);
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.Normal);
        Until(() => BattleLoadingState.IsInstanceActive);
        Until(() => UIBattleResultTeam.HasInstance);
    }

    private static void Fight(int frame)
    {
        if (!BattleRunState.IsInstanceActive || frame % 7 != 0)
            return;
        var direction = Vector2d.CreateRotation(frame % 360 * FixedMath.TwoPi / 360);
        var step = FrameCommandHelper.CreateHostCommand<CommandMove>();
        var shot = FrameCommandHelper.CreateHostCommand<CommandAttack>();
        (step.Dir, shot.Direction, shot.Active) = (direction, direction, true);
        FrameCommandHelper.Send(step);
        FrameCommandHelper.Send(shot);
    }

    // Both clients run in one process, so the battle's global references are swapped for each.
    private void UntilBoth(Func<bool> done) => Until(() =>
    {
        BattleHost.RunIsolated(() => _ben.Update((float)Step));
        return done();
    });
}
