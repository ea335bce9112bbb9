namespace Skirmish.Client;

/// <summary>The base of a side's flag. Shows a hint to a player who has to deliver the enemy's flag here.</summary>
public sealed class FlagBasePerformer : EntityPerformer
{
    public string DeliverTipsRes = "";

    private SceneNode? _deliverTipsObj;

    /// <summary>True if the local player carries the enemy's flag and this is the own base.</summary>
    private bool IsDeliveryTarget =>
        GameStuff.GameContext is FlagModeContext mode && GameStuff.HostEntity is { } host && host.CampId == _entity.CampId
        && mode.GetFlag(GameCommon.OtherCamp(_entity.CampId))?.DirectOwner == host;

    public override void Warmup() => Warmupper.WarmupArtRes(DeliverTipsRes, 0, 0);

    public override void UpdatePresentation()
    {
        if (IsDeliveryTarget && !_deliverTipsObj)
            _deliverTipsObj = ResourceManagerExt.LoadAndInstantiate(DeliverTipsRes, SceneNode);
        if (_deliverTipsObj)
            _deliverTipsObj.SetActive(IsDeliveryTarget);
    }

    protected override void OnUninitialize()
    {
        Destroy(_deliverTipsObj);
        _deliverTipsObj = null;
    }
}
