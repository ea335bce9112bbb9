namespace Skirmish.Client;

/// <summary>The area that both sides fight for: its owner, and the progress of a capture.</summary>
public sealed class CtrlAreaPerformer : ComPerformer<ComCtrlArea>
{
    private const float Top = 90;

    /// <summary>Has a diameter of one unit.</summary>
    public SceneNode AreaNode;
    [Optional] public SceneNode? OccupyingNode;

    /// <summary>The parts of both sides in one ring.</summary>
    public FilledQuad SelfRatio;
    public FilledQuad EnemyRatio;

    /// <summary>Needs the triggers "state1", for the neutral area, and "state2", for its first capture.</summary>
    [Optional] public Animator? CrystalAnim;

    [Optional] public ParticleSystem? ActivePs;

    /// <summary>Shown while a side owns the area.</summary>
    [Optional] public SceneNode? ActiveLoopNode;
    [Optional] public ParticleSystem? FinishPs;
    public string FinishAudio = "";

    private uint _curCamp;

    public override void Warmup() => Warmupper.WarmupAudio(FinishAudio);

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        if (_entity.CampId != _curCamp)
            ChangeCamp();
        if (Com is not { } area)
            return;

        if (OccupyingNode)
            OccupyingNode.SetActive(area.AnyPlayerInArea);
        ShowRatio(SelfRatio, area, CampColors.Friend);
        ShowRatio(EnemyRatio, area, CampColors.Enemy);
    }

    /// <summary>Starts the effect and returns its length in seconds.</summary>
    public float ShowFinish()
    {
        AudioManager.Instance.PlaySound(FinishAudio);
        if (!FinishPs)
            return 0;
        FinishPs.Play();
        return FinishPs.Duration;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _curCamp = _entity.CampId;
        if (CrystalAnim)
            CrystalAnim.SetTrigger("state1");
        if (Com is { } area)
            AreaNode.LocalScale = new(2 * FixedMath.FixToFloat(FixedMath.FixDiv(area.Radius, _entity.Transform2D.Scale)));
        if (ActivePs)
            ActivePs.Stop();
        if (ActiveLoopNode)
            ActiveLoopNode.SetActive(_curCamp != 0);
    }

    /// <summary>The capturing side fills the ring from its top. The owner keeps the rest.</summary>
    private void ShowRatio(FilledQuad ratio, ComCtrlArea area, int side)
    {
        var capturedFraction = area.CurrentOccupyCamp == 0 ? 0 : FixedMath.FixToFloat(area.CurrentOccupyRatio);
        var isCapturing = area.CurrentOccupyCamp != 0 && CampColors.IndexOf(area.CurrentOccupyCamp) == side;
        ratio.StartAngle = isCapturing || capturedFraction == 0 ? Top : Top + (1 - capturedFraction) * 360;
        ratio.FillAmount = isCapturing ? capturedFraction : CampColors.IndexOf(_curCamp) == side ? 1 - capturedFraction : 0;
    }

    private void ChangeCamp()
    {
        if (_curCamp == 0 && CrystalAnim)
            CrystalAnim.SetTrigger("state2");
        _curCamp = _entity.CampId;
        if (ActivePs)
            ActivePs.Play();
        if (ActiveLoopNode)
            ActiveLoopNode.SetActive(_curCamp != 0);
    }
}
