/*
 * Drives the view of the escorted cart. Each presentation update reads the component and sets the
 * area, the light, the movement node and the crystals' shaking, while checkpoint and path events
 * arrive through callbacks that are subscribed in OnInitialize and removed in OnUninitialize.
 * CrystalFly is a coroutine for the finish, which a caller has to run. It leaves the crystals at
 * the goal with scale zero, so OnInitialize puts them back from the positions saved in _crystals.
 */
using System.Collections;

namespace Skirmish.Client;

/// <summary>The cart that one side escorts. It is loaded with crystals, which fly into the goal at the end.</summary>
public sealed class EscortObjPerformer : CartPerformer<ComEscortObject>
{
    /// <summary>
    /// Fixed-point, because it is compared with LeftLength: ten units, scaled by FixedMath.One.
    /// </summary>
    private const long NearGoal = 10 * FixedMath.One;
    private const float FlyTime = 0.8f, FlyInterval = 0.1f;

    /// <summary>Shown while the cart moves forward.</summary>
    [Optional] public SceneNode? MoveNode;

    [Optional] public Sprite? StopLightSprite;
    [Optional] public Sprite? MoveLightSprite;

    /// <summary>Shakes the crystals when the goal is near. They are the children of its node.</summary>
    public ClipPlayer CrystalAnims;

    public string CrystalEffectPath = "";
    public string CheckPointEffect = "";

    /// <summary>Played when a crystal takes off, when a crystal arrives, and when all have arrived.</summary>
    public string FinishAudio1 = "", FinishAudio2 = "", FinishAudio3 = "";

    private readonly Action<int> _onReachCheckPoint;

    // The initial positions of the crystals. They are restored for each battle, because the model is pooled.
    private (SceneNode Node, Vector3 StartPos)[] _crystals = [];

    public EscortObjPerformer() => _onReachCheckPoint = OnReachCheckPoint;

    protected override uint TrackCamp => _entity.CampId;

    public override void Warmup()
    {
        Warmupper.WarmupArtRes([TrackResPath, CrystalEffectPath, CheckPointEffect], 0);
        foreach (var audio in (ReadOnlySpan<string>)[FinishAudio1, FinishAudio2, FinishAudio3])
            Warmupper.WarmupAudio(audio);
    }

    public override void UpdatePresentation()
    {
        if (Com is { } cart)
            Show(cart);
        base.UpdatePresentation();
    }

    /// <summary>Moves the crystals to the goal one after another, along a curve. Advances once per rendered frame.</summary>
    public IEnumerator CrystalFly()
    {
        // The clip stays stopped only while LeftLength is outside the range that Show checks,
        // since Show runs on each update.
        CrystalAnims.Stop();
        // Needs a component with a target entity. The crystals aim one unit above the target's
        // position.
        var goal = SceneUtility.LogicToScenePos(Com!.TargetEntity!.Transform2D.Pos).Flat + Vector2.UnitY;
        var crystals = CrystalAnims.SceneNode.Children.Select(node => new CrystalFlyInfo(node, goal)).ToArray();
        var launchedCount = 0;
        // Crystal i starts at i * FlyInterval and flies for FlyTime. With 5 crystals the last one
        // starts at 0.4 s and lands at 1.2 s, and the loop runs until 1.3 s, so each crystal
        // reaches progress 1 before the final sound.
        for (var time = 0f; time < FlyTime + FlyInterval * crystals.Length;)
        {
            time += Clock.DeltaTime;
            for (var i = 0; i < crystals.Length; i++)
            {
                var progress = Math.Clamp((time - i * FlyInterval) / FlyTime, 0, 1);
                // Crystals start in index order, so launchedCount is also the index of the next
                // one to start. This gives one sound per crystal, even if a long frame starts
                // several at once.
                if (progress > 0 && i >= launchedCount)
                {
                    launchedCount++;
                    AudioManager.Instance.PlaySound(FinishAudio1);
                }
                // Squaring makes the crystal accelerate: after half the time it has a curve
                // progress of 0.25. The end value stays exactly 1, which Move needs to report the
                // arrival.
                if (crystals[i].Move(progress * progress))
                    ShowArrival(crystals[i].EndPos);
            }
            yield return null;
        }
        AudioManager.Instance.PlaySound(FinishAudio3);
    }

    protected override GridPath GetGridPath(ComEscortObject com) => com.GetGridPath();

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // Saved only on the first initialization. Later the nodes may still be where CrystalFly
        // left them, and saving again would make the goal their start.
        if (_crystals.Length == 0)
            _crystals = [.. CrystalAnims.SceneNode.Children.Select(node => (node, node.LocalPosition))];
        foreach (var (node, startPos) in _crystals)
            (node.LocalPosition, node.LocalScale) = (startPos, Vector3.One);
        Com?.ReachCheckPointCallback += _onReachCheckPoint;
        Com?.PathUpdateCallback += OnPathUpdate;
    }

    protected override void OnUninitialize()
    {
        Com?.ReachCheckPointCallback -= _onReachCheckPoint;
        Com?.PathUpdateCallback -= OnPathUpdate;
        base.OnUninitialize();
    }

    private void Show(ComEscortObject cart)
    {
        ShowArea(cart.Radius);
        // With both sides present the light alternates between the two sprites, with nobody
        // present there is none.
        ShowLight((cart.EscortCount > 0, cart.EnemyCount > 0) switch
        {
            (false, false) => null,
            (true, false) => MoveLightSprite,
            (false, true) => StopLightSprite,
            _ => IsBlinkOn ? StopLightSprite : MoveLightSprite,
        });
        if (MoveNode)
            MoveNode.SetActive(cart.MoveState == EscortMoveState.Forward);
        // Zero is excluded, so the shaking ends once no distance is left.
        if (cart.LeftLength is > 0 and < NearGoal)
            CrystalAnims.Play();
        else
            CrystalAnims.Stop();
    }

    private void OnReachCheckPoint(int idx)
    {
        // The effect is skipped if the checkpoint has no view, but the path is refreshed in either
        // case.
        if (CheckPointEffect != "" && Com!.GetCheckPoint(idx)?.Performer is { } point)
            GameStuff.ShowEffect(CheckPointEffect, point.RootNode, EffectTime);
        OnPathUpdate();
    }

    private void ShowArrival(Vector2 pos)
    {
        GameStuff.ShowEffect(CrystalEffectPath, GameStuff.DynRoot, new(pos, 0), Vector3.One, Quaternion.Identity, 1, clip: true);
        AudioManager.Instance.PlaySound(FinishAudio2);
    }

    private sealed class CrystalFlyInfo
    {
        public readonly Vector2 EndPos;
        private readonly SceneNode _node;
        private readonly Vector2 _startPos, _ctrlPos;
        private bool _arrived;

        public CrystalFlyInfo(SceneNode node, Vector2 goal)
        {
            (_node, _startPos) = (node, node.Position.Flat);
            EndPos = goal + new Vector2(Between(-0.3f, 0.3f), Between(-0.3f, 0.3f));
            // Control point of the curve: 2.5 to 3.1 above the midpoint of start and end. The
            // curve rises by half of that at its middle, about 1.25 to 1.55 above the straight
            // line.
            _ctrlPos = (_startPos + EndPos) / 2 + new Vector2(Between(-1, 1), Between(2.5f, 3.1f));
        }

        /// <summary>Returns true once, when the crystal arrives.</summary>
        public bool Move(float progress)
        {
            // Quadratic Bézier curve by repeated interpolation: progress 0 gives _startPos, 1
            // gives EndPos.
            var pos = Vector2.Lerp(Vector2.Lerp(_startPos, _ctrlPos, progress), Vector2.Lerp(_ctrlPos, EndPos, progress), progress);
            _node.Position = new(pos, _node.Position.Z);
            _node.LocalScale = new(1 - progress);
            // CrystalFly keeps calling Move with 1 for landed crystals, so _arrived prevents a
            // second arrival effect.
            var arrives = progress >= 1 && !_arrived;
            _arrived |= arrives;
            return arrives;
        }

        private static float Between(float low, float high) => float.Lerp(low, high, Random.Shared.NextSingle());
    }
}
