namespace Skirmish.Client;

/// <summary>
/// The waiting screen of rooms, where everybody is there already: a drum with the names of modes turns, and stops at the one that
/// will be played.
/// </summary>
[ResourceConfig("UI/Hall/UIMatching")]
public sealed class UIMatching : UIMenu<UIMatching>, IMatchPresentation
{
    private const string AudioPass = "AbRes/Audio/UI/tick", AudioRest = "AbRes/Audio/UI/ui_finalmode";

    // Between two names on the drum.
    private const float OnceAngle = MathF.PI / 6;

    // Names a second while it turns freely, and how many still pass before it rests.
    private const float Speed = 9;
    private const int Last = 7;

    // Seconds.
    private const float RestTime = 2.4f, LastLook = 0.8f;

    public MatchingFrame Frame;

    /// <summary>As many as can be seen at once, from below.</summary>
    public Label[] Names;

    /// <summary>Of the drum.</summary>
    public float R = 110;

    private GameMode[] _modes = [];
    private float _turn;
    private int _end = int.MaxValue;

    public bool AllFinish { get; private set; }

    private static MatchingInfo Matching => SelfPlayerInfo.Instance.MatchingInfo;

    public void MatchingSuccess()
    {
        Frame.CancelButton.Interactable = false;
        _end = (int)_turn + Last;
        Tween.To(this, () => _turn, Turn, _end, RestTime).Ease(Ease.OutCubic).OnComplete(Rest);
    }

    protected override void Initialize()
    {
        _modes = [.. RoomKind.Of(Matching.Mode).Games()];
        Random.Shared.Shuffle(_modes);
        Turn(0);
    }

    protected override void OnUpdate()
    {
        if (_end == int.MaxValue)
            Turn(_turn + Speed * Clock.Step);
    }

    private void Turn(float turn)
    {
        if ((int)turn != (int)_turn)
            AudioManager.Instance.PlaySound(AudioPass, 0.3f);
        _turn = turn;
        for (var i = 0; i < Names.Length; i++)
        {
            var place = (int)turn + i - Names.Length / 2;
            var (up, near) = MathF.SinCos((place - turn) * OnceAngle);
            var (node, size) = (Names[i].SceneNode, Math.Max(0, near));
            Names[i].Text = Texts.Get($"GameMode_{(int)ModeAt(place)}");
            Names[i].Color = Names[i].Color with { a = size };
            node.LocalPosition = new(0, R * up, 0);
            node.LocalScale = new(size, size, 1);
        }
    }

    private GameMode ModeAt(int place) =>
        place == _end && ResMetaManager<MapConfig>.Instance.GetRes(Matching.MapId) is { } map ? map.Mode
        : _modes[(place + _modes.Length * Names.Length) % _modes.Length];

    private void Rest()
    {
        AudioManager.Instance.PlaySound(AudioRest);
        Delay(() => AllFinish = true, LastLook);
    }
}
