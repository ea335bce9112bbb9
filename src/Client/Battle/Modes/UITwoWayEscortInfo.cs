namespace Skirmish.Client;

/// <summary>The position of an object that both sides push, with the player's castle at the left and the enemy's at the right.</summary>
[ModeUI]
[GameMode(GameMode.TwoWayEscort)]
[ResourceConfig("UI/Battle/Mode/UITwoWayEscortInfo")]
public sealed class UITwoWayEscortInfo : UIPushingInfo<UITwoWayEscortInfo>
{
    // Bars from the center to the object's position, one for each side that may own it.
    public Image SelfRatioImage;
    public Image EnemyRatioImage;

    /// <summary>Has the colour of the object's owner.</summary>
    public Image CheckPointImage;

    private TwoWayEscortModeContext? _context;

    protected override void Initialize()
    {
        base.Initialize();
        UITimeCounter.Instance.OneMiniuteEvtTips = Texts.Get("BattleEvent_6_1");
        _context = GameStuff.GameContext as TwoWayEscortModeContext;
        _context?.KeyTimeCallback += SpeedUpMusic;
    }

    protected override void Uninitialize()
    {
        _context?.KeyTimeCallback -= SpeedUpMusic;
        base.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        if (_context?.EscortObject is not { } escortObject)
            return;

        var owner = escortObject.Entity.CampId;
        var (side, ratio) = (CampColors.IndexOf(owner), FixedMath.FixToFloat(escortObject.CurrentRatio));
        SelfRatioImage.FillAmount = side == CampColors.Friend ? ratio : 0;
        EnemyRatioImage.FillAmount = side == CampColors.Enemy ? ratio : 0;
        ShowProgress(0.5f + (SelfRatioImage.FillAmount - EnemyRatioImage.FillAmount) / 2);
        CheckPointImage.Color = CampColors.Of(side);

        var pusher = escortObject.CurrentOccupyCamp;
        ShowState(
            isFront: pusher == GameStuff.HostCamp,
            isBack: pusher == GameStuff.EnemyCamp,
            isFight: pusher == NearbyPlayers.BothCamps);
    }
}
