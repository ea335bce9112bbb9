namespace Skirmish.Client;

/// <summary>
/// The usual waiting screen. What is being done is typed letter by letter, and at last that everybody is found.
/// </summary>
[ResourceConfig("UI/Hall/UIChallengeMatching")]
public sealed class UIChallengeMatching : UIMenu<UIChallengeMatching>, IMatchPresentation
{
    private const string AudioNewline = "AbRes/Audio/UI/click";

    // Seconds that the last line stays.
    private const float LastLook = 2;

    // Seconds from letter to letter when a battle is found: nobody waits for words then.
    private const float FoundIntervalTime = 0.03f;

    /// <summary>The same until then.</summary>
    public float TextIntervalTime = 0.15f;

    /// <summary>A full stop takes so many times as long.</summary>
    public int StopPause = 2;

    public MatchingFrame Frame;
    public Label RealTime;
    public Label PredictTime;
    public Label Written;

    private readonly List<string> _strList = [];
    private string _line = "";
    private bool _found, _isLast;

    public bool AllFinish { get; private set; }

    private static MatchingInfo Matching => SelfPlayerInfo.Instance.MatchingInfo;

    private float Interval => _found ? FoundIntervalTime : TextIntervalTime;

    private static string Prefix => Matching.Mode switch
    {
        Msg.PVPMODE.Pve => "Pve",
        Msg.PVPMODE.ModeEscapeKill => "Escape",
        _ => "3v3",
    };

    /// <summary>What is being written is finished first.</summary>
    public void MatchingSuccess()
    {
        _found = true;
        Frame.CancelButton.Interactable = false;
    }

    protected override void Initialize()
    {
        PredictTime.Text = Matching.ExpectSec == 0 ? ""
            : Texts.Get("Matching_Usually", Util.TimeToString((uint)Matching.ExpectSec, 2, bSimple: false));
        WriteNext();
    }

    protected override void OnUpdate()
    {
        var waited = (int)Matching.LastTime;
        RealTime.Text = $"{waited / 60}:{waited % 60:00}";
    }

    private void WriteNext()
    {
        if (Written.Text.Length < _line.Length)
        {
            var sign = _line[Written.Text.Length];
            Written.Text = _line[..(Written.Text.Length + 1)];
            Delay(WriteNext, sign == '.' && !_found ? Interval * StopPause : Interval);
            return;
        }
        if (_isLast)
        {
            Delay(() => AllFinish = true, LastLook);
            return;
        }
        _isLast = _found;
        _line = _found ? Texts.GetRandom($"{Prefix}Tips_Success_") : NextLine();
        if (!_found)
            AudioManager.Instance.PlaySound(AudioNewline);
        Written.Text = "";
        Delay(WriteNext, Interval);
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
}
