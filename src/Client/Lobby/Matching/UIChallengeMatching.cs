namespace Skirmish.Client;

/// <summary>
/// The player waits for others to play with. What is done about it is written down, letter by letter, and at last that they are
/// found.
/// </summary>
[ResourceConfig("UI/Hall/UIChallengeMatching")]
public sealed class UIChallengeMatching : UIMenu<UIChallengeMatching>
{
    // Seconds that the good news stay.
    private const float LastLook = 0.8f;

    public float TextIntervalTime = 0.03f;

    /// <summary>A full stop takes so many times as long.</summary>
    public int StopPause = 6;

    public Label TxtMode;
    public Label RealTime;
    public Label PredictTime;
    public Label Written;
    public Label Tips;
    public RowList People;
    public Button CancelButton;

    private readonly List<string> _strList = [];
    private string _line = "";
    private bool _found, _isLast;

    /// <summary>The battle may begin.</summary>
    public bool AllFinish { get; private set; }

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static MatchingInfo Matching => Self.MatchingInfo;

    private static string Prefix => Matching.Mode switch
    {
        Msg.PVPMODE.Pve => "Pve",
        Msg.PVPMODE.ModeEscapeKill => "Escape",
        _ => "3v3",
    };

    public static void Open()
    {
        DestroyInstance();
        ShowPopup();
    }

    /// <summary>What is being written is finished first.</summary>
    public void MatchingSuccess()
    {
        _found = true;
        CancelButton.Interactable = false;
    }

    protected override void Initialize()
    {
        base.Initialize();
        TxtMode.Text = RoomKind.Of(Matching.Mode).Title;
        PredictTime.Text = Texts.Get("Matching_Usually", Util.TimeToString((uint)Matching.ExpectSec, 2, bSimple: false));
        People.Fill(Self.TeamInfo.PlayerIdList.DefaultIfEmpty(Self.UserId), (PlayerView view, string id) => view.Show(id));
        OnClickTips();
        WriteNext();
    }

    protected override void OnUpdate()
    {
        var waited = (int)Matching.LastTime;
        RealTime.Text = $"{waited / 60}:{waited % 60:00}";
    }

    private static string Pick(string family)
    {
        _ = int.TryParse(Texts.Get($"{family}Count"), out var count);
        return count > 0 ? Texts.Get($"{family}{Random.Shared.Next(count) + 1}") : "";
    }

    private void WriteNext()
    {
        if (Written.Text.Length < _line.Length)
        {
            var sign = _line[Written.Text.Length];
            Written.Text = _line[..(Written.Text.Length + 1)];
            Delay(WriteNext, sign == '.' && !_found ? TextIntervalTime * StopPause : TextIntervalTime);
            return;
        }
        if (_isLast)
        {
            Delay(() => AllFinish = true, LastLook);
            return;
        }
        _isLast = _found;
        _line = _found ? Pick($"{Prefix}Tips_Success_") : NextLine();
        Written.Text = "";
        Delay(WriteNext, TextIntervalTime);
    }

    /// <summary>Each is written once before one comes again.</summary>
    private string NextLine()
    {
        if (_strList.Count == 0 && int.TryParse(Texts.Get($"{Prefix}Tips_Count"), out var count))
            _strList.AddRange(Enumerable.Range(1, count).Select(i => Texts.Get($"{Prefix}Tips_{i}")).Where(text => text != ""));
        if (_strList.Count == 0)
            return "...";
        var at = Random.Shared.Next(_strList.Count);
        var line = _strList[at];
        _strList.RemoveAt(at);
        return line + new string('.', Random.Shared.Next(3, 6));
    }

    [Control]
    private void OnClickCancel()
    {
        if (!_found && !MatchingInfo.IsReqCancelMatching)
            MatchingInfo.ReqCancelMatching();
    }

    [Control]
    private void OnClickTips() => Tips.Text = Pick("Tips_");
}
