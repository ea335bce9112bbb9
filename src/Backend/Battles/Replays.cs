using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>
/// Replays of battles, each in its own folder: "base" has the players and the map, "Fragment1" and so on the commands, and "end" the
/// result. Players watch them, and tests simulate them again.
/// </summary>
public sealed class Replays(DirectoryInfo root)
{
    private const int SequencesPerFragment = 600;

    // Those that are attached to notices are kept in addition.
    private const int MaxReplays = 200;

    public string FolderOf(BattleRelay battle) => Path.Combine(root.FullName, CdnFileData.ReplayFolder(battle.Id));

    /// <summary>Returns a replay's folder, relative to the root, and its description. Null if there is no such replay any more.</summary>
    public (string Address, Msg.CSDTPvpVideoBase About)? Find(uint battle)
    {
        var path = CdnFileData.ReplayFolder(battle);
        try
        {
            return (path, Msg.CSDTPvpVideoBase.Parser.ParseFrom(File.ReadAllBytes(Path.Combine(root.FullName, path, "base"))));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidProtocolBufferException)
        {
            return null;
        }
    }

    /// <param name="kept">The folders of older replays that must not be deleted, relative to the root.</param>
    internal void Save(BattleRelay battle, IReadOnlySet<string> kept)
    {
        try
        {
            Write(battle, FolderOf(battle));
            DeleteOldest(kept);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Cannot save the replay of battle {battle.Id}: {e.Message}");
        }
    }

    private static void Write(BattleRelay battle, string folder)
    {
        var fragments = battle.Sequences.Chunk(SequencesPerFragment).ToList();
        for (var i = 0; i < fragments.Count; i++)
        {
            var bytes = new Msg.CSDTPvpVideoFragment { Seqs = { fragments[i] } }.ToByteArray();
            Utility.SafeWriteAllBytes($"{folder}Fragment{i + 1}", Utility.ZlibCompress(bytes, 0, bytes.Length));
        }
        Utility.SafeWriteAllBytes($"{folder}end", battle.Result.ToByteArray());

        // If clients had another result, it is saved to find out why.
        foreach (var seat in battle.Seats.Where(seat => battle.Divergences > 0 && seat.Report != null))
            Utility.SafeWriteAllBytes($"{folder}end.{seat.Data.Id}", seat.Report.ToByteArray());

        // Written last, so that a replay with this file is complete.
        Utility.SafeWriteAllBytes($"{folder}base", Describe(battle, fragments.Count).ToByteArray());
    }

    private void DeleteOldest(IReadOnlySet<string> kept)
    {
        var folders = new DirectoryInfo(Path.Combine(root.FullName, "replay")).GetDirectories()
            .Where(folder => !kept.Contains($"{folder.Parent!.Name}/{folder.Name}/"));
        foreach (var folder in folders.OrderByDescending(folder => folder.LastWriteTimeUtc).Skip(MaxReplays))
            folder.Delete(recursive: true);
    }

    private static Msg.CSDTPvpVideoBase Describe(BattleRelay battle, int fragments) => new()
    {
        PvpId = battle.Id,
        MapId = battle.Setup.MapId,
        Mode = battle.Setup.Mode,
        SeqUpdate = battle.Setup.SeqUpdate,
        Players = { battle.Setup.Players },
        LimitTimeRoles = { battle.Setup.LimitTimeRoles },
        CreateTime = battle.Setup.CreateTime,
        LocalDistanceToUTC = battle.Setup.LocalDistanceToUTC,
        ApkVersion = Device.Version,
        ResourceVersion = $"{Device.VersionCode}",
        FragmentCount = (uint)fragments,
        FrameCount = (uint)battle.Sequences.Count,
    };
}
