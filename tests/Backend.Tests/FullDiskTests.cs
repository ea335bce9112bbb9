/*
 * Uses a real database file with a trigger that makes writes fail on demand. The constructor
 * creates the tables, adds the trigger and only then opens the store for the host. SetFull
 * switches the failure on and off during a test, by writing a letter that the trigger looks for.
 */
using Microsoft.Data.Sqlite;

namespace Skirmish.Backend.Tests;

/// <summary>The server keeps running while its disk is full, and postpones the rewards of battles.</summary>
public sealed class FullDiskTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("full");
    private readonly TestHost _host;

    public FullDiskTests()
    {
        var file = Path.Combine(_folder.FullName, "home.db");
        // Opened and closed once to create the table that the trigger refers to.
        new Store(file).Dispose();

        // Simulates a full disk by a trigger that rejects all writes while a certain record exists.
        using (var connection = new SqliteConnection($"Data Source={file};Pooling=False"))
        {
            connection.Open();
            using var trigger = connection.CreateCommand();
            // Letters are exempt from the trigger. Otherwise the one that simulates the full disk
            // could never be changed back.
            trigger.CommandText = """
                CREATE TRIGGER full BEFORE INSERT ON record
                WHEN NEW.kind <> 'Letter' AND EXISTS (SELECT 1 FROM record WHERE kind = 'Letter' AND length(body) > 0)
                BEGIN SELECT RAISE(ABORT, 'No room'); END
                """;
            trigger.ExecuteNonQuery();
        }
        _host = new(new Store(file));
    }

    [Theory]
    [InlineData(Msg.PVPMODE.Normal)]
    [InlineData(Msg.PVPMODE.Pve)]
    public void Rewards_of_a_battle_are_granted_when_the_disk_has_space_again(Msg.PVPMODE mode)
    {
        var pip = _host.LogIn("pip");
        // Needs a copy, because the stored account itself changes later.
        var (before, announcements) = (Pip.Clone(), new List<string>());
        pip.Lobby.Received += msg => announcements.Add(msg.Ntf.Marquee?.Content ?? "");

        SetFull(true);
        pip.Play(mode);
        _host.Run(() => pip.IsUpToDate);
        _host.Server.Battles[0].EndNow();
        _host.Run(() => pip.BattlesPlayed == 1);
        _host.Run(seconds: 30);
        // Thirty seconds after the battle, nothing may have been granted or charged.
        Assert.Equal(before, Pip);
        Assert.Contains(announcements, line => line != "");

        SetFull(false);
        _host.Run(seconds: 15);
        Assert.Equal(1u, Pip.Stat.CompetitionCnt);
        // Only a Pve battle costs a ticket, and it is charged together with the postponed rewards.
        Assert.Equal(before.Ticket.TicketCnt - (mode == Msg.PVPMODE.Pve ? 1u : 0), Pip.Ticket.TicketCnt);
        Assert.True(Pip.Base.Money > before.Base.Money);
        // The client must have been told about the rewards, too.
        Assert.Equal(Pip.Base.Money, pip.Account!.Base.Money);
    }

    [Fact]
    public void The_whole_team_is_invited_to_the_battle_even_if_its_price_cannot_be_stored()
    {
        var (pip, wick) = (_host.LogIn("pip"), _host.LogIn("wick"));
        var room = _host.Request(pip, new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Pve }).TeamGame.TeamId;
        _host.Request(wick, new Msg.CSReqJoinTeam { TeamId = room });
        wick.Request(new Msg.CSReqTeamReady { IsReady = true });
        // Gives the server time to process Wick's readiness, for which nobody has waited. The disk
        // becomes full only afterwards, so that just the start of the battle is affected.
        _host.Run(0.2);
        SetFull(true);

        pip.Play(Msg.PVPMODE.Pve);
        _host.Run(() => pip.Battle != null && wick.Battle != null);
    }

    [Fact]
    public void New_accounts_are_rejected_while_the_disk_is_full()
    {
        SetFull(true);
        // The login never completes, so the host's wait runs out.
        Assert.Throws<TimeoutException>(() => _host.LogIn("late"));
        Assert.Empty(_host.Server.Players);

        SetFull(false);
        _host.LogIn("pip");
    }

    public void Dispose()
    {
        _host.Dispose();
        // The host must be disposed first, because it uses the database in this folder.
        _folder.Delete(recursive: true);
    }

    private Msg.CSRspLogin Pip => _host.Server.Store.Get<Account>("pip").Login;

    private void SetFull(bool isFull)
    {
        _host.Server.Store.Get<Letter>("").Words = isFull ? "x" : "";
        // Writes the letter at once, so that the trigger sees the change with the next write.
        _host.Server.Store.Commit();
    }
}
