/*
 * Accumulates frame time and, every three seconds, compares the win power of the teams to raise or
 * lower the extra level of their players. BalanceAiLevel is a separate step that evens out
 * individual levels when called. Both do nothing unless the battle was created with dynamic
 * levels. Initialize registers the frame update, and Uninitialize has to remove it before dropping
 * the context.
 */
namespace Skirmish.Battle;

/// <summary>Adjusts the level of the bots during the battle: a team that falls behind gets better bots.</summary>
public class AiManager : IInitializable<GameContext>
{
    private const int AiLvlRefreshItvlMs = 3000;

    private GameContext _context = null!;
    private long _aiLvlRefreshTimeMs;

    public void Initialize(GameContext data)
    {
        _context = data;
        data.AddFrameUpdate(FrameUpdatePriority.AI, UpdateFrame);
    }

    public void Uninitialize()
    {
        _context.RemoveFrameUpdate(UpdateFrame);
        _context = null!;
    }

    public void UpdateFrame()
    {
        _aiLvlRefreshTimeMs += _context.FrameSynchr.MsPerFrame;
        if (_aiLvlRefreshTimeMs < AiLvlRefreshItvlMs)
            return;

        // Time beyond the interval is dropped, not carried over.
        _aiLvlRefreshTimeMs = 0;
        RefreshAiLevel();
    }

    /// <summary>Moves every player's level halfway towards the average.</summary>
    public void BalanceAiLevel()
    {
        var players = _context.PlayerMgr.PlayerList;
        if (!_context.CreateInfo.DynamicAiLevel || players.Count == 0)
            return;

        // The sum is complete before any level changes, so all players are compared with the same
        // average.
        var sum = 0;
        foreach (var player in players)
            sum += player.AiLvl;

        // Levels 4 and 8 average 6 and change by 1 and -1. Integer division rounds towards zero,
        // so a difference of 1 changes nothing.
        foreach (var player in players)
            player.ExtraAiLvl += (sum / players.Count - player.AiLvl) / 2;
    }

    private void RefreshAiLevel()
    {
        var teams = _context.PlayerMgr.TeamList;
        if (!_context.CreateInfo.DynamicAiLevel || teams.Count == 0)
            return;

        var sum = 0L;
        // Also stores each team's power, which the second loop needs once the average is known.
        foreach (var team in teams)
            sum += team.WinPower = _context.GetTeamWinPower(team);

        var average = sum / teams.Count;
        foreach (var team in teams)
        {
            // With an average of 100, teams below 90 gain a level and teams above 111 lose one.
            // Those between stay as they are. Changes add up with each refresh while the gap
            // lasts.
            if (team.WinPower < average * 9 / 10)
                ChangeLevels(team, 1);
            else if (team.WinPower > average * 10 / 9)
                ChangeLevels(team, -1);
        }
    }

    private static void ChangeLevels(BattleTeam team, int change)
    {
        foreach (var player in team.PlayerList)
            player.ExtraAiLvl += change;
    }
}
