namespace Skirmish.Battle.Tests;

public sealed class VersionTests
{
    private const int Frames = 100 * 25;

    // The current version, and the hash of its battles.
    private const string Version = "1.1.0";
    private const ulong Hash = 0x0463EFCA24CDAD11;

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
            return Tables.MapInfo.Datas.Aggregate(0UL, (hash, map) => hash * 31 + Play(map.Id));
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

    private static ulong Play(uint map)
    {
        var info = GameCreateInfo.CreateSinglePlayer(1, map, playerCnt: 6, agentLvl: 8);
        info.PlayerDatas[0].IsComputer = true;

        // All of them, because the released ones depend on the date.
        info.ValidRoles = [.. Tables.Roles.Datas.Select(role => role.Id)];

        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        context.FrameSynchr.Advance(float.MaxValue, Frames);
        var hash = StateHash.Of(context);
        context.Stop();
        context.Uninitialize();
        return hash;
    }
}
