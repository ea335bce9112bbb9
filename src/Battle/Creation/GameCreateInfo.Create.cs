namespace Skirmish.Battle;

/// <content>Creates online battles and replays.</content>
public partial class GameCreateInfo
{
    /// <summary>Levels of the bots in a battle whose only human player is a beginner. Indexed by <c>StrengthLevel</c>.</summary>
    public static readonly int[] Round2FriendAiLevel = [12, 12, 12];
    public static readonly int[] Round2EnemyAiLevel = [1, 6, 8];

    public static GameCreateInfo Create(Msg.CSRspPvpLogin pvpInfo)
    {
        var createTime = pvpInfo.CreateTime + pvpInfo.LocalDistanceToUTC;
        var info = Create(pvpInfo.PvpId, pvpInfo.MapId, pvpInfo.Mode, pvpInfo.SeqUpdate, pvpInfo.LimitTimeRoles, createTime);
        info.FrameSynchrType = typeof(NetworkFrameSynchr);
        info.ReadyTime = (float)Clock.RealTime + pvpInfo.LoadingUILeftTime;
        info.AllReady = pvpInfo.LoadingUILeftTime == 0;
        info.ReadyPlayerList.AddRange(pvpInfo.ReadyPlayers);
        info.CurrentSeq = pvpInfo.CurSeq;
        GeneratePvpRoles(info, BattleHost.Setup.UserId, pvpInfo.Players);
        return info;
    }

    /// <summary>Creates a replay from the fragments in the folder.</summary>
    public static GameCreateInfo Create(string dir, string hostPlayerId, Msg.CSDTPvpVideoBase pvpInfo)
    {
        var createTime = pvpInfo.CreateTime + pvpInfo.LocalDistanceToUTC;
        var info = Create(pvpInfo.PvpId, pvpInfo.MapId, pvpInfo.Mode, pvpInfo.SeqUpdate, pvpInfo.LimitTimeRoles, createTime);
        info.FrameSynchrType = typeof(ReplayFrameSynchr);
        info.IsReplay = true;
        info.CanCtrl = false;
        info.ReplayDataDir = dir;
        info.ReplayFragCnt = (int)pvpInfo.FragmentCount;
        info.GameTimeSec = (int)((long)pvpInfo.FrameCount * pvpInfo.SeqUpdate / 1000);
        info.ReadyTime = (float)Clock.RealTime;
        info.AllReady = true;
        GeneratePvpRoles(info, hostPlayerId, pvpInfo.Players);
        return info;
    }

    /// <summary>Creates the players from the server's records and sets the levels of the bots.</summary>
    public static void GeneratePvpRoles(GameCreateInfo info, string hostPlayerId, IReadOnlyList<Msg.PvpPlayerData> pvpPlayerDatas)
    {
        info.PlayerDatas.Clear();
        foreach (var player in pvpPlayerDatas)
        {
            var data = player.ToPlayerData(info);
            // Only for bots that fill free seats. Players whom the server simulates have names of their own.
            if (data.IsComputer && info.IsCustomMode && (RobotId.Is(player.Id) || player.UsrName == ""))
                (data.UserName, data.UsesRoleName) = (Texts.Get("Computer"), true);
            if (hostPlayerId != "" && hostPlayerId == player.Id)
                info.HostPlayerId = player.Index;
            info.PlayerDatas.Add(data);
        }

        InsertionSorter.InsertionSort(info.PlayerDatas, (a, b) => a.ID.CompareTo(b.ID));
        SetAiLevels(info, pvpPlayerDatas.Where(player => !player.IsRobot).ToList());
    }

    private static GameCreateInfo Create(
        uint battleId, uint mapId, Msg.PVPMODE mode, uint sequenceMs, IEnumerable<uint> limitTimeRoles, long createTimeSec)
    {
        var info = new GameCreateInfo
        {
            BattleId = battleId,
            PvpMode = mode,
            MapConfig = ResMetaManager<MapConfig>.Instance.GetRes(mapId)!,
            SequenceInterval = (int)sequenceMs,
        };
        info.CanChooseSameRole = info.IsCustomMode;
        info.LimitTimeRoles.AddRange(limitTimeRoles);

        // Use the server's time, so that all clients get the same roles.
        Tables.QueryValidRolesAtTime(DateTime.UnixEpoch.AddSeconds(createTimeSec), info.ValidRoles);
        return info;
    }

    private static void SetAiLevels(GameCreateInfo info, List<Msg.PvpPlayerData> humans)
    {
        if (info.PvpMode == Msg.PVPMODE.ModeMain && humans is [{ StrengthLevel: <= 2 } beginner])
        {
            SetBeginnerLevels(info, beginner);
            return;
        }

        SetCounterpartLevels(info);
        info.DynamicAiLevel = info.PvpMode == Msg.PVPMODE.ModeMain
            || info.PvpMode == Msg.PVPMODE.ModeRank && humans.Exists(player => player.Camp != humans[0].Camp);
    }

    private static void SetBeginnerLevels(GameCreateInfo info, Msg.PvpPlayerData beginner)
    {
        foreach (var data in info.PlayerDatas.Where(data => data.IsComputer))
        {
            if (data.CampId == beginner.Camp)
            {
                data.AiLvl = Round2FriendAiLevel[beginner.StrengthLevel];
                continue;
            }

            data.AiLvl = Round2EnemyAiLevel[beginner.StrengthLevel];
            data.ExtraBuffs = [GameConfig.Instance.Guide.EnemyBuff];
            data.CrystalPages.Clear();
            data.Lvl = 0;
        }
    }

    /// <summary>A bot gets the level of the player at the mirrored position in the list, or the average if that is a bot too.</summary>
    private static void SetCounterpartLevels(GameCreateInfo info)
    {
        var players = info.PlayerDatas;
        var humans = players.Where(data => !data.IsComputer).ToList();
        var average = humans.Count == 0 ? 0 : humans.Sum(data => data.AiLvl) / humans.Count;
        for (var i = 0; i < players.Count; i++)
        {
            var counterpart = players[^(i + 1)];
            if (players[i].IsComputer)
                players[i].AiLvl = counterpart.IsComputer ? average : counterpart.AiLvl;
        }
    }
}
