namespace Skirmish.Client;

/// <summary>
/// The matchmaking screen of custom rooms, where all players are already present. A drum with the names of the game types turns, and stops
/// at the selected one.
/// </summary>
[ResourceConfig("UI/Hall/UIMatching")]
public sealed class UIMatching : UIMenu<UIMatching>, IMatchPresentation
{
    private const string AudioPass = "AbRes/Audio/UI/tick", AudioStop = "AbRes/Audio/UI/ui_finalmode";

    // Angle between two names on the drum.
    private const float NameAngle = MathF.PI / 6;

    // Names per second during the search, and the number of names that still pass before the drum stops.
    private const float NamesPerSecond = 9;
    private const int NamesBeforeStop = 7;

    // In seconds.
    private const float StopSeconds = 2.4f, ResultSeconds = 0.8f;

    public MatchingFrame Frame;

    /// <summary>The visible names, from bottom to top.</summary>
    public Label[] Names;

    /// <summary>Radius of the drum.</summary>
    public float R = 110;

    private GameMode[] _modes = [];
    // Number of names that have passed since the drum started.
    private float _position;
    private int _endPosition = int.MaxValue;

    public bool AllFinish { get; private set; }

    private static MatchingInfo Matching => SelfPlayerInfo.Instance.MatchingInfo;

    public void MatchingSuccess()
    {
        Frame.CancelButton.Interactable = false;
        _endPosition = (int)_position + NamesBeforeStop;
        Tween.To(this, () => _position, SetPosition, _endPosition, StopSeconds).Ease(Ease.OutCubic).OnComplete(OnStopped);
    }

    protected override void Initialize()
    {
        _modes = [.. RoomKind.Of(Matching.Mode).Games()];
        Random.Shared.Shuffle(_modes);
        SetPosition(0);
    }

    protected override void OnUpdate()
    {
        if (_endPosition == int.MaxValue)
            SetPosition(_position + NamesPerSecond * Clock.DeltaTime);
    }

    private void SetPosition(float position)
    {
        if ((int)position != (int)_position)
            AudioManager.Instance.PlaySound(AudioPass, 0.3f);
        _position = position;
        for (var i = 0; i < Names.Length; i++)
        {
            var index = (int)position + i - Names.Length / 2;
            var (height, depth) = MathF.SinCos((index - position) * NameAngle);
            var (node, size) = (Names[i].SceneNode, Math.Max(0, depth));
            Names[i].Text = Texts.Get($"GameMode_{(int)ModeAt(index)}");
            Names[i].Color = Names[i].Color with { a = size };
            node.LocalPosition = new(0, R * height, 0);
            node.LocalScale = new(size, size, 1);
        }
    }

    private GameMode ModeAt(int index) =>
        index == _endPosition && ResMetaManager<MapConfig>.Instance.GetRes(Matching.MapId) is { } map ? map.Mode
        : _modes[(index + _modes.Length * Names.Length) % _modes.Length];

    private void OnStopped()
    {
        AudioManager.Instance.PlaySound(AudioStop);
        Delay(() => AllFinish = true, ResultSeconds);
    }
}
