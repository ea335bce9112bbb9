/*
 * Shows the escort battle from the viewpoint of the local player's side. Initialize takes the cart
 * from the escort context, subscribes to its checkpoint callback and places one mark per
 * checkpoint on the progress bar. After that, OnLateUpdate polls the cart each frame for its
 * position, direction and fight state, while OnReachCheckPoint reacts to single events. Without an
 * escort context or a cart, the panel keeps its initial look and does nothing.
 */
namespace Skirmish.Client;

/// <summary>The position of the cart, the checkpoints it has passed, and its direction.</summary>
[ModeUI]
[GameMode(GameMode.Escort)]
[ResourceConfig("UI/Battle/Mode/UIEscortInfo")]
public sealed class UIEscortInfo : UIPushingInfo<UIEscortInfo>
{
    private const uint Escorts = 1;
    private const uint Defenders = 2;
    private const float OverTimeTipTime = 3.5f;
    private const float BannerTime = 3;

    public Image CheckPointTmpl;
    public SceneNode PointsNode;

    // Graphics in the colour of the escorting side, and in that of the defending side.
    public Graphic[] FrontDir;
    public Graphic[] BackDir;

    public string ReachCheckPointAudio = "";

    /// <summary>
    /// The marks in path order, so that an index here equals the checkpoint index that the cart
    /// reports.
    /// </summary>
    private readonly List<Image> _pointsList = [];
    private EscortModeContext? _context;
    private ComEscortObject? _cart;
    /// <summary>
    /// The overtime state seen in the last frame. Comparing against it shows the tip on the change
    /// to overtime and not in each frame.
    /// </summary>
    private bool _isOverTime;

    /// <summary>
    /// Takes the time from the mode's context instead of computing it from the map's game time as
    /// the base class does. The final countdown derives from this value too.
    /// </summary>
    public override int LeftTimeMs => _context?.LeftTimeMs ?? 0;

    protected override void Initialize()
    {
        // Must run first, because it creates the time counter whose Instance the next line uses.
        base.Initialize();
        UITimeCounter.Instance.OneMiniuteEvtTips = Texts.Get("OneMinuteToStop");
        CheckPointTmpl.SceneNode.SetActive(false);
        foreach (var graphic in FrontDir)
            graphic.Color = CampColors.Of(Escorts);
        foreach (var graphic in BackDir)
            graphic.Color = CampColors.Of(Defenders);
        RatioSlider.Bar = CampColors.Of(Escorts);

        _context = GameStuff.GameContext as EscortModeContext;
        _cart = _context?.EscortObject;
        if (_cart == null)
            return;

        _cart.ReachCheckPointCallback += OnReachCheckPoint;
        // The battle may already be under way, so this also colours the checkpoints that were
        // reached before the panel opened.
        ShowCheckPoints(_cart);
    }

    protected override void Uninitialize()
    {
        _cart?.ReachCheckPointCallback -= OnReachCheckPoint;
        base.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        if (_context == null || _cart == null)
            return;

        ShowProgress(FixedMath.FixToFloat(_cart.CurrentRatio));
        ShowState(
            isFront: _cart.MoveState == EscortMoveState.Forward,
            isBack: _cart.MoveState == EscortMoveState.Backword,
            isFight: _cart.OccupyState == EscortOccupyState.Fight);
        if (_context.IsOverTime == _isOverTime)
            return;

        _isOverTime = _context.IsOverTime;
        if (_isOverTime)
        {
            UIBattleFlyTips.Show(
                GameStuff.HostCamp == Escorts ? Texts.Get("BattleEvent_3_2_1") : Texts.Get("BattleEvent_3_2_2"), OverTimeTipTime);
        }
    }

    /// <summary>Adds a checkpoint at the end of each section of the path, except for the last section, which ends at the goal.</summary>
    private void ShowCheckPoints(ComEscortObject cart)
    {
        var length = 0L;
        // Stops one short of the node count, so four nodes give three marks. With section lengths
        // of 10, 20 and 30 and a total of 100, the running sum places them at 0.1, 0.3 and 0.6 of
        // the bar.
        for (var i = 0; i < cart.Nodes.Length - 1; i++)
        {
            length += cart.GetNodeLength(i);
            PlaceOnBar(AddCheckPoint(), FixedMath.FixToFloat(FixedMath.FixDiv(length, cart.TotalLength)));
        }
        ColorCheckPoints(cart.CurNodeIdx);
    }

    private Image AddCheckPoint()
    {
        var node = CheckPointTmpl.SceneNode.Copy();
        node.SetParent(PointsNode);
        node.SetActive(true);
        _pointsList.Add(node.Get<Image>()!);
        return _pointsList[^1];
    }

    private void ColorCheckPoints(int reachedCount)
    {
        for (var i = 0; i < _pointsList.Count; i++)
            _pointsList[i].Color = i < reachedCount ? CampColors.Of(Escorts) : CampColors.Of(CampColors.Neutral);
    }

    private void OnReachCheckPoint(int idx)
    {
        // The index counts from zero, so reaching checkpoint 1 means that two marks, 0 and 1, take
        // the escorts' colour.
        ColorCheckPoints(idx + 1);
        // The end of the last section has no mark, so its index lies past the list. Colouring is
        // all that happens then, without clip, banner or sound.
        if (idx >= _pointsList.Count)
            return;

        _pointsList[idx].SceneNode.Get<ClipPlayer>()!.Replay();
        var text = GameStuff.HostCamp == Escorts ? Texts.Get("BattleEvent_3_1_1") : Texts.Get("BattleEvent_3_1_2");
        UIBattleEventTips2.Show(Escorts, text, BannerTime);
        AudioManager.Instance.PlaySound(ReachCheckPointAudio, 1);
    }
}
