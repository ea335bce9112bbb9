/*
 * Shows whether a carried item is still falling, and plays an effect when it stops. The item's
 * state callback drives both, so nothing is polled per frame.
 */
namespace Skirmish.Client;

/// <summary>An item that units can carry and drop.</summary>
public sealed class CarryItemPerformer : ComPerformer<ComCarryItem>
{
    /// <summary>Shown while the item falls and cannot be picked up yet.</summary>
    [Optional] public SceneNode? DropStateNode;

    /// <summary>Played when the item lands.</summary>
    public string DropEndEffect = "";

    public override void Warmup() => Warmupper.WarmupArtRes(DropEndEffect, 0, 1);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Com?.StateChangeCallback += OnStateChange;
        // The callback reports only changes, so the current state has to be shown once here.
        // Without a component the state is null, which hides the node.
        ShowDropping(Com?.State);
    }

    protected override void OnUninitialize()
    {
        // Must come before the base call, which clears Com and would leave the handler attached.
        Com?.StateChangeCallback -= OnStateChange;
        base.OnUninitialize();
    }

    private void OnStateChange(ComCarryItem item, CarryItemState oldState, CarryItemState newState)
    {
        ShowDropping(newState);
        if (oldState == CarryItemState.Dropping && DropEndEffect != "" && Ctrl.IsVisable)
        {
            GameStuff.ShowEffect(DropEndEffect, GameStuff.DynRoot, SceneUtility.LogicToScenePos(_entity.Transform2D.Pos3D),
                Vector3.One, Quaternion.Identity, EffectTime, clip: true);
        }
    }

    private void ShowDropping(CarryItemState? state)
    {
        if (DropStateNode)
            DropStateNode.SetActive(state == CarryItemState.Dropping);
    }
}
