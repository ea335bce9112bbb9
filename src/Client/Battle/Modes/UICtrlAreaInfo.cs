namespace Skirmish.Client;

/// <summary>
/// The panel of the mode with one area to control: the progress of both sides, the current owner, and the progress of a capture.
/// </summary>
[ModeUI]
[GameMode(GameMode.CtrlArea)]
[ResourceConfig("UI/Battle/Mode/UICtrlAreaInfo")]
public sealed class UICtrlAreaInfo : UIModeInfo<UICtrlAreaInfo>
{
    private const uint Contested = uint.MaxValue;
    // 90 % as a fixed-point number. From this progress on, the animation is faster.
    private const long NearlyWon = 900_000;
    private const float TipTime = 3.5f;

    /// <summary>Shown in place of the time if the battle has no time limit.</summary>
    public SceneNode V;

    // Show whether the area is contested, or which side owns it.
    public SceneNode FightNode;
    public SceneNode SelfOccupyNode;
    public SceneNode EnemyOccupyNode;

    public Image Camp1CtrlRatioSlider;
    public Label Camp1CtrlRatioText;
    public Image Camp2CtrlRatioSlider;
    public Label Camp2CtrlRatioText;

    /// <summary>Played when the area changes its owner.</summary>
    public ClipPlayer OccupyEffect;

    public SceneNode SelfOccupyEffect;
    public SceneNode EnemyOccupyEffect;
    public RawImageUvAnimation[] SelfCampAnim = [];
    public RawImageUvAnimation[] EnemyCampAnim = [];
    public string SelfCampAduio = "";
    public string EnemyCampAduio = "";

    /// <summary>The ring that shows a capture. Stays visible after the first capture has begun.</summary>
    public SceneNode RatioBg;
    public Image RatioSelf;
    public Image RatioEnemy;

    /// <summary>Marks the end of the captured part of the ring.</summary>
    public SceneNode RatioObj;

    public SceneNode OverTime;

    private readonly int[] _percent = new int[2];
    private ComCtrlArea? _area;
    private uint _holder;
    private bool _isOverTime;

    public void InitCtrlArea(ComCtrlArea? ctrlArea) => _area = ctrlArea;

    public void UninitCtrlArea() => _area = null;

    protected override void Initialize()
    {
        Camp1CtrlRatioSlider.FillAmount = 1;
        Camp2CtrlRatioSlider.FillAmount = 1;
        Camp1CtrlRatioText.Text = Camp2CtrlRatioText.Text = "";
        _percent.AsSpan().Fill(-1);
        (RatioSelf.FillAmount, RatioEnemy.FillAmount) = (0, 0);
        foreach (var node in (SceneNode[])[RatioObj, OverTime, SelfOccupyEffect, EnemyOccupyEffect, RatioBg])
            node.SetActive(false);

        Warmupper.WarmupAudio(SelfCampAduio);
        Warmupper.WarmupAudio(EnemyCampAduio);
        InitCtrlArea((GameStuff.GameContext as ICtrlAreaMonitor)?.CtrlArea);
    }

    protected override void Uninitialize()
    {
        UninitCtrlArea();
        base.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        if (_area == null)
            return;

        ShowOverTime(_area);
        ShowHolder(_area);
        ShowRatio(0, _area, Camp1CtrlRatioSlider, Camp1CtrlRatioText);
        ShowRatio(1, _area, Camp2CtrlRatioSlider, Camp2CtrlRatioText);
        if (_area.Entity.CampId != _holder)
            ChangeHolder(_area);
        ShowCapture(_area);
    }

    private static ComCtrlArea.CampInfo InfoOf(ComCtrlArea area, int slot) => area.CampInfos[CampOf(slot) - 1];

    private void ShowOverTime(ComCtrlArea area)
    {
        if (area.IsOverTime == _isOverTime)
            return;

        _isOverTime = area.IsOverTime;
        OverTime.SetActive(_isOverTime);
        if (_isOverTime)
        {
            var isOurs = area.Entity.CampId == GameStuff.HostCamp;
            UIBattleFlyTips.Show(isOurs ? Texts.Get("BattleEvent_2_1") : Texts.Get("BattleEvent_2_2"), TipTime);
        }
    }

    private void ShowHolder(ComCtrlArea area)
    {
        var isContested = area.CurrentOccupyingCamp == Contested;
        var side = CampColors.IndexOf(area.Entity.CampId);
        FightNode.SetActive(isContested);
        SelfOccupyNode.SetActive(!isContested && side == CampColors.Friend);
        EnemyOccupyNode.SetActive(!isContested && side == CampColors.Enemy);
    }

    private void ShowRatio(int slot, ComCtrlArea area, Image slider, Label text)
    {
        var ratio = InfoOf(area, slot).OccupyRatio;
        slider.FillAmount = FixedMath.FixToFloat(ratio);
        var percent = (int)(ratio * 100 / FixedMath.One);
        if (percent == _percent[slot])
            return;

        _percent[slot] = percent;
        text.Text = $"{percent}%";
    }

    private void ChangeHolder(ComCtrlArea area)
    {
        _holder = area.Entity.CampId;
        var side = CampColors.IndexOf(_holder);
        SelfOccupyEffect.SetActive(side == CampColors.Friend);
        EnemyOccupyEffect.SetActive(side == CampColors.Enemy);
        if (side == CampColors.Neutral)
            return;

        OccupyEffect.Replay();
        var (audio, anims) = side == CampColors.Friend ? (SelfCampAduio, SelfCampAnim) : (EnemyCampAduio, EnemyCampAnim);
        AudioManager.Instance.PlaySound(audio, 1);
        var isNearlyWon = InfoOf(area, side).OccupyRatio > NearlyWon;
        foreach (var anim in anims)
            anim.TimeScale = isNearlyWon ? 2 : 1;
    }

    /// <summary>
    /// The capturing side fills the ring from its top: the own side counterclockwise, the enemy clockwise. The owner keeps the rest.
    /// </summary>
    private void ShowCapture(ComCtrlArea area)
    {
        var (capturer, holder) = (area.CurrentOccupyCamp, area.Entity.CampId);
        if (capturer != 0)
            RatioBg.SetActive(true);

        var isCaptured = capturer != 0 && capturer != holder;
        var capturedFraction = isCaptured ? FixedMath.FixToFloat(area.CurrentOccupyRatio) : 0;
        RatioSelf.FillAmount = GetFill(CampColors.Friend);
        RatioEnemy.FillAmount = GetFill(CampColors.Enemy);
        RatioObj.SetActive(isCaptured);
        if (isCaptured)
        {
            var rotation = CampColors.IndexOf(capturer) == CampColors.Friend ? capturedFraction : -capturedFraction;
            RatioObj.LocalRotation = Quaternion.CreateFromYawPitchRoll(0, 0, rotation * MathF.Tau);
        }

        float GetFill(int side) =>
            isCaptured && CampColors.IndexOf(capturer) == side ? capturedFraction
            : CampColors.IndexOf(holder) == side ? 1 - capturedFraction
            : 0;
    }
}
