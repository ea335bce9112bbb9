using Skirmish.Protocol;

namespace Skirmish.Players;

/// <summary>Plays a battle again from its record.</summary>
public static class RecordedBattle
{
    /// <summary>Whether it comes out as it did then. The rules must be those of that day.</summary>
    /// <param name="states">Gets those of every ten seconds and of the end.</param>
    public static bool EndsAsBefore(string folder, List<ulong> states)
    {
        var before = Wire.Parse<Msg.CSReqPvpEnd>(File.ReadAllBytes($"{folder}end")).CampResult;
        var after = Play(folder, states).CampResult;

        // Names, and who came together, are the server's business.
        foreach (var stat in before.Camp.Concat(after.Camp).SelectMany(camp => camp.PlayerStat))
            (stat.UsrName, stat.TeamPlayerNum) = ("", 0);
        return after.Equals(before);
    }

    private static Msg.CSReqPvpEnd Play(string folder, List<ulong> states)
    {
        var about = Wire.Parse<Msg.CSDTPvpVideoBase>(File.ReadAllBytes($"{folder}base"));
        var info = GameCreateInfo.Create(folder, "", about);

        // Nothing is to be fetched: it lies here.
        info.ReplayFragCnt = 0;
        var battle = GameContext.Create(info.MapConfig.Mode);
        Warmupper.WarmupAtOnce(battle, info);
        battle.Initialize(info);
        LightPlayer.NoteStates(battle, states);
        Msg.CSReqPvpEnd? end = null;
        battle.FinishCallback += () => end = BattleReport.Of(battle, battle.CollectResultData());
        for (var i = 1; i <= about.FragmentCount; i++)
            ((ReplayFrameSynchr)battle.FrameSynchr).AddFragment(ReadFragment($"{folder}Fragment{i}"));

        battle.Start();
        while (!battle.Finished)
            LightPlayer.Advance(battle, 1);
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
