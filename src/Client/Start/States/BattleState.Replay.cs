using Skirmish.Protocol;

namespace Skirmish.Client;

/// <content>Downloads and plays replays.</content>
public sealed partial class BattleState
{
    private const int MaxAttempts = 3;

    private static Action? _replayFinishCallback;

    /// <summary>Downloads a replay, and shows it from the point of view of a player.</summary>
    /// <param name="dir">The URL of its folder on the content delivery network, including the last "/".</param>
    /// <param name="finishCallback">
    /// Called in the lobby. If a battle of the player has ended in the meantime, its results are already open.
    /// </param>
    public static void CreateReplay(string dir, string playerId, Action? finishCallback)
    {
        _replayFinishCallback = finishCallback;
        CdnFileData.ReqFileData($"{dir}base", bytes => ShowReplay(dir, playerId, bytes), inCache: true, MaxAttempts);
    }

    public static void ProcessReplayFinish()
    {
        HallState.ProcessEnterHall();
        _replayFinishCallback?.Invoke();
    }

    private static void ShowReplay(string dir, string playerId, byte[]? bytes)
    {
        // The player may have gone elsewhere during the download.
        if (!HallState.IsInstanceActive || HallState.AwaitsBattle)
            return;

        if (bytes == null || Read(bytes) is not { } info)
            UIPopupTips.ShowLocalized("BattleReplayLoadFail");
        else if (Enter(GameCreateInfo.Create(dir, playerId, info), info.MapId))
            LeaveBattleDelg += ProcessReplayFinish;
    }

    private static Msg.CSDTPvpVideoBase? Read(byte[] bytes)
    {
        try
        {
            return Wire.Parse<Msg.CSDTPvpVideoBase>(bytes);
        }
        catch (IOException e)
        {
            Log.Warning($"The replay cannot be read: {e.Message}");
            return null;
        }
    }
}
