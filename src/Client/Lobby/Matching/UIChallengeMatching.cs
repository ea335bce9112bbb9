namespace Skirmish.Client;

/// <summary>The default matchmaking screen. It types status messages letter by letter, and a final one when a battle is found.</summary>
[ResourceConfig("UI/Hall/UIChallengeMatching")]
public sealed class UIChallengeMatching : UIMenu<UIChallengeMatching>, IMatchPresentation
{
    private const string AudioNewline = "AbRes/Audio/UI/click";

    // Seconds that the last message is shown.
    private const float LastMessageSeconds = 2;

    /// <summary>Seconds per letter.</summary>
    public float TextIntervalTime = 0.15f;

    /// <summary>Multiplier for the delay after a full stop, except in the last message.</summary>
    public int StopPause = 2;

    public MatchingFrame Frame;
    public Label RealTime;
    public Label PredictTime;
    public Label Written;

    private readonly List<string> _unusedMessages = [];
    private string _message = "";
    private bool _found, _isLast;

    public bool AllFinish { get; private set; }

    private static MatchingInfo Matching => SelfPlayerInfo.Instance.MatchingInfo;

    private static string Prefix => Matching.Mode switch
    {
        Msg.PVPMODE.Pve => "Pve",
        Msg.PVPMODE.ModeEscapeKill => "Escape",
        _ => "3v3",
    };

    /// <summary>The current message is completed first.</summary>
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
        if (Written.Text.Length < _message.Length)
        {
            var letter = _message[Written.Text.Length];
            Written.Text = _message[..(Written.Text.Length + 1)];
            Delay(WriteNext, letter == '.' && !_isLast ? TextIntervalTime * StopPause : TextIntervalTime);
            return;
        }
        if (_isLast)
        {
            Delay(() => AllFinish = true, LastMessageSeconds);
            return;
        }
        _isLast = _found;
        _message = _found ? Texts.GetRandom($"{Prefix}Tips_Success_") : GetNextMessage();
        if (!_found)
            AudioManager.Instance.PlaySound(AudioNewline);
        Written.Text = "";
        Delay(WriteNext, TextIntervalTime);
    }

    /// <summary>Returns a random message. None repeats until all were shown.</summary>
    private string GetNextMessage()
    {
        if (_unusedMessages.Count == 0 && int.TryParse(Texts.Get($"{Prefix}Tips_Count"), out var count))
            _unusedMessages.AddRange(Enumerable.Range(1, count).Select(i => Texts.Get($"{Prefix}Tips_{i}")).Where(text => text != ""));
        if (_unusedMessages.Count == 0)
            return "...";
        var index = Random.Shared.Next(_unusedMessages.Count);
        var message = _unusedMessages[index];
        _unusedMessages.RemoveAt(index);
        return message + new string('.', Random.Shared.Next(3, 6));
    }
}
