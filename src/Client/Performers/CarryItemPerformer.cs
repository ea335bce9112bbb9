namespace Skirmish.Client;

/// <summary>A thing that units carry and drop.</summary>
public sealed class CarryItemPerformer : EntityPerformer
{
    /// <summary>Shown while it falls and nobody may take it yet.</summary>
    [Optional] public SceneNode? DropStateNode;

    /// <summary>Where it comes to lie.</summary>
    public string DropEndEffect = "";

    private const float EffectTime = 2;

    private ComCarryItem? _item;

    public override void Warmup() => Warmupper.WarmupArtRes(DropEndEffect, 0, 1);

    protected override void OnInitialize()
    {
        _item = _entity.GetComponent<ComCarryItem>();
        _item?.StateChangeCallback += OnStateChange;
        ShowDropping(_item?.State);
    }

    protected override void OnUninitialize()
    {
        _item?.StateChangeCallback -= OnStateChange;
        _item = null;
    }

    private void OnStateChange(ComCarryItem item, CarryItemState oldState, CarryItemState newState)
    {
        ShowDropping(newState);
        if (oldState == CarryItemState.Dropping && DropEndEffect != "")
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
