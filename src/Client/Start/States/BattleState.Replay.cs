using Skirmish.Protocol;

namespace Skirmish.Client;

/// <content>Replays: fetches the record of a battle and plays it.</content>
public sealed partial class BattleState
{
    private const int MostTries = 3;

    private static Action? _replayFinishCallback;

    /// <summary>Fetches what is known of the battle, and shows it as the player saw it.</summary>
    /// <param name="dir">Where its files lie on the content network, up to the last "/".</param>
    public static void CreateReplay(string dir, string playerId, Action? finishCallback)
    {
        _replayFinishCallback = finishCallback;
        CdnFileData.ReqFileData($"{dir}base", bytes => Watch(dir, playerId, bytes), inCache: true, MostTries);
    }

    public static void ProcessReplayFinish()
    {
        HallState.ProcessEnterHall();
        // A battle of his own may have ended meanwhile: what came of it is shown first.
        if (!HallEvalState.IsInstanceActive)
            _replayFinishCallback?.Invoke();
    }

    private static void Watch(string dir, string playerId, byte[]? bytes)
    {
        // The player may have gone on meanwhile.
        if (!HallState.IsInstanceActive || HallState.AwaitsBattle)
            return;

        if (bytes == null || Read(bytes) is not { } about)
            UIPopupTips.ShowLocalized("BattleReplayLoadFail");
        else if (Enter(GameCreateInfo.Create(dir, playerId, about), about.MapId))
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
