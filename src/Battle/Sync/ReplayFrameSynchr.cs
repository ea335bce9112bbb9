using Skirmish.Protocol;

namespace Skirmish.Battle;

/// <summary>
/// A recorded battle. Its sequences are stored on the CDN in numbered fragments, which are downloaded during playback. The replay pauses
/// while a fragment is missing.
/// </summary>
public sealed class ReplayFrameSynchr : SequenceFrameSynchr
{
    private const int MaxDownloads = 5;

    // Starts to download the next fragment when less than this is left.
    private const int LoadAheadMs = 10_000;
    private const float RetrySeconds = 5;

    private readonly CommandQueue _cmdQueue = new();
    private int _totalChunkCnt;
    private int _loadedChunkCnt;
    private int _loadedSeqCnt;
    private CdnFileData? _curCdnFileData;
    private double _lastDownloadFileTime;

    /// <summary>The duration in seconds. It is an estimate until all fragments are loaded.</summary>
    public int GameTimeSec => _loadedChunkCnt == 0 ? 1 : SequenceCount * MsPerSequence / 1000;

    private int SequenceCount => AllLoaded ? _loadedSeqCnt : _totalChunkCnt * (_loadedSeqCnt / _loadedChunkCnt);

    private bool AllLoaded => _loadedChunkCnt >= _totalChunkCnt;

    private bool Downloading => _curCdnFileData?.State == DataState.Downloading;

    private string NextFile => $"{Context.CreateInfo.ReplayDataDir}Fragment{_loadedChunkCnt + 1}";

    public override bool CanStep()
    {
        if (AllLoaded)
            return true;

        var needed = SequencesUntil(CurrentFrame + 1);
        var leftMs = (_loadedSeqCnt - needed + 1) * MsPerSequence;
        if (!Downloading && leftMs < LoadAheadMs && Clock.RealTime - _lastDownloadFileTime > RetrySeconds)
            LoadNextChunkData();
        return needed <= _loadedSeqCnt;
    }

    public override void ExecFrameCommands() => _cmdQueue.Run(Context, CurrentFrame);

    /// <summary>Appends the fragment to those already loaded.</summary>
    public void AddFragment(Msg.CSDTPvpVideoFragment fragment)
    {
        foreach (var seq in fragment.Seqs)
        {
            foreach (var command in ReadCommands(seq.PlayerSeq))
                _cmdQueue.Add(SeqToFrame(_loadedSeqCnt), command);
            _loadedSeqCnt++;
        }
        _loadedChunkCnt++;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _totalChunkCnt = Context.CreateInfo.ReplayFragCnt;
        _loadedChunkCnt = _loadedSeqCnt = 0;
        _cmdQueue.Clear();
        LoadNextChunkData();
    }

    private void LoadNextChunkData()
    {
        _lastDownloadFileTime = Clock.RealTime;
        if (!AllLoaded && !Downloading)
            _curCdnFileData = CdnFileData.ReqFileData(NextFile, OnLoadChunkData, inCache: true, MaxDownloads);
    }

    // Deletes a cached file that cannot be read, so that it is downloaded again.
    private void OnLoadChunkData(byte[]? datas)
    {
        if (Context == null)
            return;

        if (ReadFragment(datas) is not { } fragment)
        {
            CdnFileData.DeleteFile(NextFile, inCache: true);
            return;
        }

        _lastDownloadFileTime = double.MinValue;
        AddFragment(fragment);
    }

    private static Msg.CSDTPvpVideoFragment? ReadFragment(byte[]? datas)
    {
        if (datas == null)
            return null;

        try
        {
            return Wire.Parse<Msg.CSDTPvpVideoFragment>(Utility.ZlibDecompress(datas, 0, datas.Length));
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Warning($"A fragment of the replay cannot be read: {e.Message}");
            return null;
        }
    }
}
