namespace Skirmish.Client;

/// <summary>The area that both camps want: whose it is, and how far somebody is in taking it.</summary>
public sealed class CtrlAreaPerformer : ComPerformer<ComCtrlArea>
{
    private const float Top = 90;

    /// <summary>One unit across.</summary>
    public SceneNode AreaNode;
    [Optional] public SceneNode? OccupyingNode;

    /// <summary>The shares of both sides on one ring.</summary>
    public FilledQuad SelfRatio;
    public FilledQuad EnemyRatio;

    /// <summary>Has clips for "state1", while it was nobody's, and "state2", when it is taken for the first time.</summary>
    [Optional] public Animator? CrystalAnim;

    [Optional] public ParticleSystem? ActivePs;

    /// <summary>Shown while it is somebody's.</summary>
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
        ShowShare(SelfRatio, area, CampColors.Friend);
        ShowShare(EnemyRatio, area, CampColors.Enemy);
    }

    /// <summary>Answers how many seconds it lasts.</summary>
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

    /// <summary>Whoever takes the area grows from the top, and the rest of the ring is the holder's.</summary>
    private void ShowShare(FilledQuad ratio, ComCtrlArea area, int side)
    {
        var taken = area.CurrentOccupyCamp == 0 ? 0 : FixedMath.FixToFloat(area.CurrentOccupyRatio);
        var takes = area.CurrentOccupyCamp != 0 && CampColors.IndexOf(area.CurrentOccupyCamp) == side;
        ratio.StartAngle = takes || taken == 0 ? Top : Top + (1 - taken) * 360;
        ratio.FillAmount = takes ? taken : CampColors.IndexOf(_curCamp) == side ? 1 - taken : 0;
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
