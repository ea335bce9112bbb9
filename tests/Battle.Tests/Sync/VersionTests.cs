namespace Skirmish.Battle.Tests;

public sealed class VersionTests
{
    private const int Frames = 100 * 25;

    // The current version, and the hash of its battles.
    private const string Version = "1.4.0";
    private const ulong Hash = 0x1836B68BC7585303;

    /// <summary>
    /// Each client simulates the battle itself, and replays only contain commands. So copies of the game in which battles are different must
    /// have different versions, which cannot play together.
    /// </summary>
    [Fact]
    public void Different_battles_need_a_different_version()
    {
        Localization.CreateInstance();
        var hash = PlayAllMaps();
        Assert.True(hash == Hash || Device.Version != Version, "Battles have changed. Raise the version in Directory.Build.props.");
        Assert.True((Device.Version, hash) == (Version, Hash), $"Enter the new version here: \"{Device.Version}\", 0x{hash:X}");
    }

    private static ulong PlayAllMaps()
    {
        // Other tests have saved records in the data folder.
        var data = Device.DataFolder;
        UseData(Path.Combine(data, nameof(VersionTests)));
        try
        {
            return Tables.MapInfo.Datas.Index().Aggregate(0UL, (hash, map) => hash * 31 + Play(map.Item.Id, map.Index));
        }
        finally
        {
            UseData(data);
        }
    }

    private static void UseData(string folder)
    {
        Device.UsePersistentData(folder);
        ResUtility.NotifyResUpdate();
    }

    /// <param name="round">The players' tricks and the levels of their charms are different in each round.</param>
    private static ulong Play(uint map, int round)
    {
        var info = GameCreateInfo.CreateSinglePlayer(1, map, playerCnt: 6, agentLvl: 8);
        info.PlayerDatas[0].IsComputer = true;

        // All of them, because the released ones depend on the date.
        info.ValidRoles = [.. Tables.Roles.Datas.Select(role => role.Id)];

        var players = info.PlayerDatas.Count;
        foreach (var (i, player) in info.PlayerDatas.Index())
        {
            var charms = Tables.Runes.Datas.Where((_, n) => n % players == i);
            player.CrystalPages = [new() { Crystals = [.. charms.Select(charm => KeyValuePair.Create(charm.Id, (uint)round % 8 + 1))] }];
            player.PropList = [new(0, new() { Id = TrickOf(i), Count = 1 })];
        }

        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        context.FrameSynchr.Advance(float.MaxValue, Frames / 2);
        foreach (var (i, player) in context.PlayerMgr.PlayerList.Index())
            player.TryUsePropItem(TrickOf(i));
        context.FrameSynchr.Advance(float.MaxValue, Frames / 2);
        var hash = StateHash.Of(context);
        context.Stop();
        context.Uninitialize();
        return hash;

        uint TrickOf(int player) => Tables.Props.Datas[(round * players + player) % Tables.Props.Datas.Count].Id;
    }
}
