using Skirmish.Protocol;

namespace Skirmish.Players;

/// <summary>Replays a battle from its record.</summary>
public static class RecordedBattle
{
    /// <summary>
    /// Returns true if the replay has the same result as the original battle. Only works with the same version of the rules.
    /// </summary>
    /// <param name="states">Receives the state hashes of every ten seconds and of the end.</param>
    public static bool HasSameResult(string folder, List<ulong> states)
    {
        var recorded = Wire.Parse<Msg.CSReqPvpEnd>(File.ReadAllBytes($"{folder}end")).CampResult;
        var replayed = Play(folder, states).CampResult;

        // Names, parties and the marks of simulated players are added by the server, and are not part of the simulation.
        foreach (var stat in recorded.Camp.Concat(replayed.Camp).SelectMany(camp => camp.PlayerStat))
            (stat.UsrName, stat.TeamPlayerNum, stat.IsRobot) = ("", 0, false);
        return replayed.Equals(recorded);
    }

    private static Msg.CSReqPvpEnd Play(string folder, List<ulong> states)
    {
        var description = Wire.Parse<Msg.CSDTPvpVideoBase>(File.ReadAllBytes($"{folder}base"));
        var createInfo = GameCreateInfo.Create(folder, "", description);

        // All fragments are added below, so none have to be downloaded.
        createInfo.ReplayFragCnt = 0;
        var battle = GameContext.Create(createInfo.MapConfig.Mode);
        Warmupper.WarmupAtOnce(battle, createInfo);
        battle.Initialize(createInfo);
        HeadlessPlayer.RecordHashes(battle, states);
        Msg.CSReqPvpEnd? end = null;
        battle.FinishCallback += () => end = BattleReport.Of(battle, battle.CollectResultData());
        for (var i = 1; i <= description.FragmentCount; i++)
            ((ReplayFrameSynchr)battle.FrameSynchr).AddFragment(ReadFragment($"{folder}Fragment{i}"));

        battle.Start();
        while (!battle.Finished)
            HeadlessPlayer.Advance(battle, 1);
        battle.Stop();
        battle.Uninitialize();
        return end!;
    }

    private static Msg.CSDTPvpVideoFragment ReadFragment(string file)
    {
        var bytes = File.ReadAllBytes(file);
        return Wire.Parse<Msg.CSDTPvpVideoFragment>(Utility.ZlibDecompress(bytes, 0, bytes.Length));
    }
}
